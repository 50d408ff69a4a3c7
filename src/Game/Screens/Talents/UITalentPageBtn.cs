using Engine;
using Tables;

namespace Game;

/// <summary>A tab of the talents page: the ladder or the album.</summary>
public sealed class UITalentPageBtn : Component
{
    public Element selectGo,
        redPointGo;

    [NonSerialized]
    int pageId = 1;

    [NonSerialized]
    UITalentPanel m_Panel;

    [NonSerialized]
    Element pageGo;

    /// <summary>Tells the tab which page it opens.</summary>
    public void InitData(UITalentPanel panel, int id, Element page)
    {
        m_Panel = panel;
        pageId = id;
        pageGo = page;
    }

    protected override void Enabled() => Hear(Account.OnRefrushTalentRedPoint, RefreshRedPoint);

    /// <summary>Shows whether its page has something to learn or claim.</summary>
    public void RefreshRedPoint() =>
        redPointGo.Shown =
            pageId == ITalentPages.Ladder ? Account.IsCheckTanlent() : Account.IsCheckSkillCollectRedPoint();

    /// <summary>Lights the tab and shows its page if that page is its own.</summary>
    public void Select(int index)
    {
        selectGo.Shown = index == pageId;
        pageGo.Shown = index == pageId;
    }

    public void Btn_OnSelectClick()
    {
        m_Panel.SelectPage(pageId);
        if (pageId == ITalentPages.Ladder)
            Guides.ChangeGuide(
                Enums.GuideStepEnum.Other_TalentPageBtn,
                _ => Finger.Point(Enums.GuideStepEnum.Talent_FirstTalent_01)
            );
    }
}
