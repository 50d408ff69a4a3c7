using Engine;
using Tables;

namespace Game;

/// <summary>One talent on the ladder, with its name, its bonus and the bar to the talent before it.</summary>
public sealed class UITalentButton : Component
{
    // The bars, in units of the screen. Rows stand one pitch apart.
    const float Width = 26,
        Pitch = 300,
        Down = 275,
        Aside = 102;
    const int FirstMainLevel = 3;

    public Picture iconImage;
    public Label nameText,
        bonusText;
    public Element loadImage,
        bonusGo,
        nextGo,
        redPointGo,
        barRect,
        barSonGo;

    [NonSerialized]
    int m_TalentId;

    [NonSerialized]
    UITalentItem m_TalentItem;

    /// <summary>Shows a talent. <paramref name="listId"/> is its place along the path of its row, from 0.</summary>
    public void InitData(int talentId, UITalentItem item, int listId)
    {
        m_TalentId = talentId;
        m_TalentItem = item;
        if (Config._talentConfig.GetInfo(talentId) is not { } talent)
            return;
        iconImage.Sprite = talent.spriteName;
        nameText.TextId = talent.nameLanguageId;
        bonusGo.Shown = talent.addValue > 0;
        bonusText.Text = $"+{Common.ConvertIntToString(talent.addValue)}";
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
        if (talent.talentType == TalentLine.Main)
        {
            barRect.Shown = talent.levelLimit != FirstMainLevel;
            barRect.Turn = 180;
            if (Config._talentConfig.GetInfo(talent.index - 1) is { } before)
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
            TalentLine.FirstOrdinary => Enums.GuideStepEnum.Talent_FirstTalent_01,
            TalentLine.FirstOrdinary + 1 => Enums.GuideStepEnum.Talent_FirstTalent_02,
            TalentLine.FirstOrdinary + 2 => Enums.GuideStepEnum.Talent_FirstTalent_03,
            _ => null,
        };

    /// <summary>Shows the talent in colour once it is owned.</summary>
    public void OnRefresh()
    {
        var isOwned = Account.IsLockTalent(m_TalentId);
        iconImage.Grey = !isOwned;
        loadImage.Grey = !isOwned;
        bonusGo.Grey = !isOwned;
        barSonGo.Shown = isOwned;
        RedPointRefresh();
    }

    /// <summary>
    /// Rings the next talent of each line once the player's level allows it, and adds a red point while he can pay it.
    /// </summary>
    public void RedPointRefresh()
    {
        if (Config._talentConfig.GetInfo(m_TalentId) is not { } talent)
            return;
        nextGo.Shown =
            !Account.IsLockTalent(m_TalentId)
            && Account.IsLockTalent(talent.beforeId)
            && Account.CurRoleLevel >= talent.levelLimit;
        redPointGo.Shown = nextGo.Shown && TalentPrice.CanPay(talent);
    }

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
