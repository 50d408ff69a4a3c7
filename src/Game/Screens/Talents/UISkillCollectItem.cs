using Engine;
using Tables;

namespace Game;

// A weapon, the option that goes with it, and the red form of both.
public sealed class UISkillCollectItem : Component
{
    const int Normal = 0,
        Red = 1,
        Bonus = 2;
    const int BonusReady = 3,
        BonusTaken = 4,
        RedLevel = 6;
    const float AwardAfter = .75f;

    public Picture iconImage_Normal,
        iconImage_Attribute,
        iconImage_Red;
    public Element normalGo,
        redGo,
        locked_normal,
        locked_red,
        tobeLocked_normal,
        tobeLocked_red,
        usedGetGo,
        greyGo;
    public Button getBtnGo;
    public Label awardNumText;

    [NonSerialized]
    int m_SkillId;

    [NonSerialized]
    SkillCollectInfo skillCollectInfo;

    [NonSerialized]
    UISkillCollectPage m_Page;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    PlayerDataMgr.SkillCollectRecord Record => Account.GetSkillCollectRecordData(m_SkillId);
    AttributeSkillInfo? Attribute =>
        Config._attributeSkillConfig.GetInfo((Enums.AttributeType)skillCollectInfo.attributeId, 1);

    WeaponSkillInfo? Weapon(int type) =>
        Config._weaponSkillConfig.GetInfo((Enums.WeaponType)m_SkillId, type == Red ? RedLevel : 1);

    public bool IsBonusReady => Record.getState == BonusReady;
    public bool IsRewardReady => Record.skillState == ClaimState.Done || Record.redSkillState == ClaimState.Done;

    public void InitData(int index, UISkillCollectPage page)
    {
        if (Config._skillCollectConfig.GetInfo(index) is not { } row)
            return;
        skillCollectInfo = row;
        m_SkillId = row.skillId;
        m_Page = page;
        iconImage_Normal.Sprite = Weapon(Normal)?.spriteName ?? "";
        iconImage_Red.Sprite = Weapon(Red)?.spriteName ?? "";
        iconImage_Attribute.Sprite = Attribute?.spriteName ?? "";
        awardNumText.Text = $"x{row.rewardItemNum}";
        Refresh();
    }

    public void Refresh()
    {
        var record = Record;
        usedGetGo.Shown = record.getState == BonusTaken;
        getBtnGo.Shown = record.getState != BonusTaken;
        getBtnGo.Grey = greyGo.Shown = record.getState == 0;
        locked_normal.Shown = normalGo.Grey = record.skillState == ClaimState.Open;
        locked_red.Shown = redGo.Grey = record.redSkillState == ClaimState.Open;
        tobeLocked_normal.Shown = record.skillState == ClaimState.Done;
        tobeLocked_red.Shown = record.redSkillState == ClaimState.Done;
    }

    public void Btn_OnNormalClick() => Touch(Normal, Record.skillState, iconImage_Normal, skillCollectInfo.skillDesId);

    public void Btn_OnRedClick() => Touch(Red, Record.redSkillState, iconImage_Red, skillCollectInfo.redSkillDesId);

    void Touch(int type, int state, Element icon, int hintId)
    {
        if (state == ClaimState.Done)
            Claim(type);
        else if (state == ClaimState.Claimed && Weapon(type) is { } weapon)
            m_Page.desHintGo.SetHint(new(icon, Texts.Lookup(weapon.nameId), Texts.Lookup(weapon.desId)));
        else
            m_Page.desHintGo.SetHint(new(icon, "???", Texts.Lookup(hintId)));
    }

    public void Btn_OnAttributeClick()
    {
        if (Attribute is { } row)
            m_Page.desHintGo.SetHint(
                new(iconImage_Attribute, Texts.Lookup(row.nameId), Texts.Format(row.desId, row.addNum))
            );
    }

    public void Btn_OnGetRewardClick()
    {
        if (IsBonusReady)
            Claim(Bonus);
    }

    void Claim(int type)
    {
        if (request.IsRunning)
            return;
        request = Send.GetSkillCollectRewarrd(
            Host,
            reply =>
            {
                var items = Items.Gain(reply["items"], "SkillCollect");
                Account.GetSkillCollectReward(m_SkillId, type);
                if (!IsActive)
                    return;
                Refresh();
                if (type == Bonus)
                    Show(items);
                else
                    Start(Celebrate(type, items));
            },
            m_SkillId,
            type
        );
    }

    static void Show(List<PropItem> items)
    {
        if (items.Count > 0)
            Offers.ShowAward(items);
    }

    // The icon turns up; for a new weapon nothing else can be pressed meanwhile.
    IEnumerator<Wait> Celebrate(int type, List<PropItem> items)
    {
        Motions.Steps(type == Normal ? normalGo : redGo, (1.25f, .2f), (.9f, .15f), (1.1f, .15f), (1, .15f));
        if (type == Normal)
            Screens.ShowTip(UITipId.Mask);
        yield return Wait.Game(AwardAfter);
        Show(items);
        if (type != Normal)
            yield break;
        Screens.HideTip(UITipId.Mask);
        Guides.ChangeGuide(
            Enums.GuideStepEnum.Other_SkillRewardGet,
            _ =>
            {
                Screens.HideTip(UITipId.ForceGuide);
                Guides.OnGuideWaitTempAction += () =>
                {
                    if (Guides.IsFullGuideStep(Enums.GuideStepEnum.Other_TalentPageBtn))
                        Finger.Point(Enums.GuideStepEnum.Other_TalentPageBtn);
                };
            }
        );
    }

    public void AddGuideDriver() => Finger.Find(normalGo, Enums.GuideStepEnum.Other_SkillRewardGet);
}
