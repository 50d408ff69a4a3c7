using System.Numerics;
using Engine;
using Tables;

namespace Game;

public sealed class UITalentButton : Component
{
    const float Width = 26,
        Pitch = 300,
        Down = 275,
        Aside = 102;
    const int Great = 2,
        FirstGreatLevel = 3;

    public Picture iconImage;
    public Element loadImage,
        redPointGo,
        barRect,
        barSonGo;

    [NonSerialized]
    int m_TalentId;

    [NonSerialized]
    UITalentItem m_TalentItem;

    static TalentConfig Config => ConfigAssetsMgr.Instance._talentConfig;

    public void InitData(int talentId, UITalentItem item, int listId)
    {
        m_TalentId = talentId;
        m_TalentItem = item;
        if (Config.GetInfo(talentId) is not { } talent)
            return;
        iconImage.Sprite = talent.spriteName;
        LayBar(talent, listId);
        OnRefresh();
        if (GuideOf(talentId) is { } step)
            Finger.Find(Object, step);
    }

    // The bar leads to the talent before this one: beside it, or in a row below.
    void LayBar(TalentInfo talent, int listId)
    {
        barRect.Pivot = new(.5f, 0);
        barRect.Size = new(Width, Down);
        if (talent.talentType == Great)
        {
            barRect.Shown = talent.levelLimit != FirstGreatLevel;
            barRect.Turn = 180;
            if (Config.GetInfo(talent.index - 1) is { } before)
                barRect.Height = (talent.levelLimit - before.levelLimit) * Pitch - 25;
            return;
        }
        barRect.Shown = talent.levelLimit > 1 || listId > 0;
        if (listId > 0)
        {
            barRect.Height = Aside;
            barRect.Turn = talent.levelLimit % 2 == 1 ? -90 : 90;
        }
        else
            barRect.Turn = 180;
    }

    static Enums.GuideStepEnum? GuideOf(int talentId) =>
        talentId switch
        {
            1001 => Enums.GuideStepEnum.Talent_FirstTalent_01,
            1002 => Enums.GuideStepEnum.Talent_FirstTalent_02,
            1003 => Enums.GuideStepEnum.Talent_FirstTalent_03,
            _ => null,
        };

    public void OnRefresh()
    {
        var isOwned = Account.IsLockTalent(m_TalentId);
        iconImage.Grey = loadImage.Grey = !isOwned;
        barSonGo.Shown = isOwned;
        RedPointRefresh();
    }

    // The next of its line, and payable.
    public void RedPointRefresh() =>
        redPointGo.Shown =
            Config.GetInfo(m_TalentId) is { } talent
            && !Account.IsLockTalent(m_TalentId)
            && TalentPrice.IsThere(talent)
            && Account.CurRoleLevel >= talent.levelLimit
            && Account.IsLockTalent(talent.beforeId);

    public void Btn_OnSeeClick()
    {
        m_TalentItem.ShowTalentTips(m_TalentId, (Element)Object, OnRefresh);
        switch (Guides.CurGuideStep)
        {
            case Enums.GuideStepEnum.Talent_FirstTalent_01:
                Finger.Point(Enums.GuideStepEnum.Talent_UnlockButton_01);
                break;
            case Enums.GuideStepEnum.Talent_FirstTalent_02:
                Finger.Point(Enums.GuideStepEnum.Talent_UnlockButton_02);
                break;
            case Enums.GuideStepEnum.Talent_FirstTalent_03:
                Finger.Point(Enums.GuideStepEnum.Talent_UnlockButton_03);
                break;
        }
    }
}
