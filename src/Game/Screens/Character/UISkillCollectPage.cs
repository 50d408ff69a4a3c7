/*
 * Shows the album of weapons, claims its rewards and announces new entries. UISkillCollectPage
 * fills one UISkillCollectItem per table row, moves those with something to claim to the top, and
 * does so again whenever the account raises OnRefreshSkillColletDataAction. An item reads its
 * state from the account's record, and a press on it either claims through the server or shows a
 * hint on the page. If tobeSkillList has entries, the page opens NewSkillCollectTip, which reveals
 * them and has the list cleared when it closes.
 */
using Engine;
using Tables;

namespace Game;

// The album of weapons: what was held in runs, and the rewards for it.
public sealed class UISkillCollectPage : Component
{
    public ScrollView scroll;
    public UISkillCollectItem itemGo;
    public UISkillDesHint desHintGo;

    [NonSerialized] List<UISkillCollectItem> itemList = [];

    static PlayerDataMgr Account => PlayerDataMgr.Instance;
    static NoviceGuideDataMgr Guides => NoviceGuideDataMgr.Instance;

    protected override void Enabled()
    {
        Guides.OnGruideStepEnterAction += SetGroupPos;
        Account.OnRefreshSkillColletDataAction += Create;
        desHintGo.Object.Hide();
        Create();
        if (Account.tobeSkillList.Count > 0) UIMgr.Instance.ShowTip(UITipId.NewSkillCollect);
    }

    protected override void Disabled()
    {
        // Undoes both subscriptions of Enabled; otherwise a hidden page would still be called, and
        // reopening it would subscribe it twice.
        Guides.OnGruideStepEnterAction -= SetGroupPos;
        Account.OnRefreshSkillColletDataAction -= Create;
    }

    // Rewards of weapons lead, then those for both forms.
    public void Create()
    {
        var count = ConfigAssetsMgr.Instance._skillCollectConfig.GetMaxNum();
        itemList.Fill(itemGo, Enumerable.Range(1, count), (item, index) => item.InitData(index, this));
        // Earlier calls of MoveUp have shuffled the siblings, so table order is restored before
        // sorting again.
        for (var i = 0; i < itemList.Count; i++) itemList[i].Object.SiblingIndex = i;
        // The group moved last ends up on top, so the order of these two calls matters. With five
        // items, a bonus ready on 2 and a reward on 4, the first call gives 2, 1, 3, 4, 5 and the
        // second 4, 2, 1, 3, 5.
        MoveUp(item => item.IsBonusReady);
        MoveUp(item => item.IsRewardReady);
        // SetGroupPos may have locked scrolling during the guide, so it is released here.
        scroll.Vertical = true;
        // The guide needs the item now on top, which is the one with the lowest sibling index and
        // not the first in itemList. An empty list gives null and no guide.
        if (Guides.IsFullGuideStep(Enums.GuideStepEnum.Other_SkillRewardGet)) itemList.MinBy(item => item.Object.SiblingIndex)?.AddGuideDriver();
    }

    void MoveUp(Func<UISkillCollectItem, bool> isReady)
    {
        // Each item goes in front of the one before it, so ready items appear in reverse: 2 and 4
        // become 4, 2. Only siblings move; itemList keeps table order.
        foreach (var item in itemList.Where(isReady)) item.Object.SetFirst();
    }

    // The finger's target must not slip away.
    void SetGroupPos(Enums.GuideStepEnum step)
    {
        scroll.Vertical = step != Enums.GuideStepEnum.Other_SkillRewardGet;
        // With scrolling locked, the list also goes back to its start, where the guided item
        // stands.
        if (!scroll.Vertical) scroll.Offset = default;
    }
}

// A weapon, the option that goes with it, and the red form of both.
public sealed class UISkillCollectItem : Component
{
    /// <summary>
    /// The kinds of claim, sent to the server and passed to GetSkillCollectReward. Normal and Red
    /// also choose the weapon row.
    /// </summary>
    const int Normal = 0, Red = 1, Bonus = 2;
    const int BonusReady = 3, BonusTaken = 4, RedLevel = 6;
    const float AwardAfter = .75f;

    public Picture iconImage_Normal, iconImage_Attribute, iconImage_Red;
    public Element normalGo, redGo, locked_normal, locked_red, tobeLocked_normal, tobeLocked_red, usedGetGo, greyGo;
    public Button getBtnGo;
    public Label awardNumText;

    [NonSerialized] int m_SkillId;
    [NonSerialized] SkillCollectInfo skillCollectInfo;
    [NonSerialized] UISkillCollectPage m_Page;
    [NonSerialized] WebRequest request = WebRequest.None;

    static ConfigAssetsMgr Tables => ConfigAssetsMgr.Instance;
    static PlayerDataMgr Account => PlayerDataMgr.Instance;
    static NoviceGuideDataMgr Guides => NoviceGuideDataMgr.Instance;

    /// <summary>
    /// Looked up at each use, so a Refresh after a claim sees the new state.
    /// </summary>
    PlayerDataMgr.SkillCollectRecord Record => Account.GetSkillCollectRecordData(m_SkillId);
    AttributeSkillInfo? Attribute => Tables._attributeSkillConfig.GetInfo((Enums.AttributeType)skillCollectInfo.attributeId, 1);

    /// <summary>
    /// The red form is the weapon's row at level 6, the normal one its row at level 1. Null if the
    /// table has no such row.
    /// </summary>
    WeaponSkillInfo? Weapon(int type) => Tables._weaponSkillConfig.GetInfo((Enums.WeaponType)m_SkillId, type == Red ? RedLevel : 1);

    public bool IsBonusReady => Record.getState == BonusReady;
    public bool IsRewardReady => Record.skillState == ClaimState.Done || Record.redSkillState == ClaimState.Done;

    public void InitData(int index, UISkillCollectPage page)
    {
        if (Tables._skillCollectConfig.GetInfo(index) is not { } row) return;
        (skillCollectInfo, m_SkillId, m_Page) = (row, row.skillId, page);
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
        // The bonus button is grey at state 0 and coloured at 3, where it can be claimed; at 4 the
        // taken mark stands in its place.
        getBtnGo.Grey = greyGo.Shown = record.getState == 0;
        // Open looks locked and Done waits to be claimed; a Claimed form shows neither mark.
        locked_normal.Shown = normalGo.Grey = record.skillState == ClaimState.Open;
        locked_red.Shown = redGo.Grey = record.redSkillState == ClaimState.Open;
        tobeLocked_normal.Shown = record.skillState == ClaimState.Done;
        tobeLocked_red.Shown = record.redSkillState == ClaimState.Done;
    }

    public void Btn_OnNormalClick() => Touch(Normal, Record.skillState, iconImage_Normal, skillCollectInfo.skillDesId);
    public void Btn_OnRedClick() => Touch(Red, Record.redSkillState, iconImage_Red, skillCollectInfo.redSkillDesId);

    void Touch(int type, int state, Element icon, int hintId)
    {
        // Done claims the reward, and Claimed shows the weapon's name and description. All other
        // cases, including a claimed weapon without a table row, show ??? with the hint text.
        if (state == ClaimState.Done) Claim(type);
        else if (state == ClaimState.Claimed && Weapon(type) is { } weapon) m_Page.desHintGo.SetHint(new(icon, Texts.Lookup(weapon.nameId), Texts.Lookup(weapon.desId)));
        else m_Page.desHintGo.SetHint(new(icon, "???", Texts.Lookup(hintId)));
    }

    public void Btn_OnAttributeClick()
    {
        if (Attribute is { } row) m_Page.desHintGo.SetHint(new(iconImage_Attribute, Texts.Lookup(row.nameId), Texts.Format(row.desId, row.addNum)));
    }

    public void Btn_OnGetRewardClick()
    {
        if (IsBonusReady) Claim(Bonus);
    }

    void Claim(int type)
    {
        // One request at a time for each item, whichever of its three rewards is pressed.
        if (request.IsRunning) return;
        request = ServerSystem.Instance.GetSkillCollectRewarrd(WindowNodeControl.Instance, reply =>
        {
            var items = ProbabilityDropMgr.Instance.Gain(reply["items"], "SkillCollect");
            Account.GetSkillCollectReward(m_SkillId, type);
            // Items and record are booked even if the page has closed meanwhile; only the display
            // is skipped. The record comes first because Refresh draws from it.
            if (!IsActive) return;
            Refresh();
            if (type == Bonus) Show(items);
            else Start(Celebrate(type, items));
        }, m_SkillId, type);
    }

    static void Show(List<PropItem> items)
    {
        if (items.Count > 0) Offers.ShowAward(items);
    }

    // The icon turns up; for a new weapon nothing else can be pressed meanwhile.
    IEnumerator<Wait> Celebrate(int type, List<PropItem> items)
    {
        // The steps add up to .65 seconds, so they are over before the award opens at .75.
        Motions.Steps(type == Normal ? normalGo : redGo, (1.25f, .2f), (.9f, .15f), (1.1f, .15f), (1, .15f));
        if (type == Normal) UIMgr.Instance.ShowTip(UITipId.Mask);
        yield return Wait.Game(AwardAfter);
        Show(items);
        // The red form put up no mask and moves no guide, so it is done here.
        if (type != Normal) yield break;
        UIMgr.Instance.HideTip(UITipId.Mask);
        Guides.ChangeGuide(Enums.GuideStepEnum.Other_SkillRewardGet, _ =>
        {
            UIMgr.Instance.HideTip(UITipId.ForceGuide);
            // The finger is not pointed at once but when OnGuideWaitTempAction is raised, and only
            // if the talent page step applies then.
            Guides.OnGuideWaitTempAction += () =>
            {
                if (Guides.IsFullGuideStep(Enums.GuideStepEnum.Other_TalentPageBtn)) Finger.Point(Enums.GuideStepEnum.Other_TalentPageBtn);
            };
        });
    }

    public void AddGuideDriver() => Finger.Find(normalGo, Enums.GuideStepEnum.Other_SkillRewardGet);
}

// What the last runs have made known.
public sealed class NewSkillCollectTip : ScreenCycle
{
    public UISkillCollectNewItem itemGo;

    [NonSerialized] List<UISkillCollectNewItem> itemList = [];

    static PlayerDataMgr Account => PlayerDataMgr.Instance;

    protected override void Enabled()
    {
        StayOpen(.3f);
        itemList.Fill(itemGo, Account.tobeSkillList, (cell, skill) =>
        {
            // Cells are filled and shrunk to nothing here, so that Reveal can let them grow one
            // after another.
            cell.InitData(skill.id, skill.level);
            ((Element)cell.Object).Zoom = 0;
        });
        Start(Reveal());
    }

    IEnumerator<Wait> Reveal()
    {
        yield return Wait.NextFrame;
        // Hidden cells are passed over without a wait or a sound.
        foreach (var cell in itemList.Where(cell => cell.Object.Shown))
        {
            yield return Wait.Real(.12f);
            Motions.Steps((Element)cell.Object, (1.5f, .15f), (.9f, .1f), (1, .1f));
            SoundSys.Instance.PlaySoundByType(SoundType.PropItemShow);
        }
    }

    public override void Btn_OnCloseClick()
    {
        // Enabled asks StayOpen for .3; as long as that holds, a press neither closes the tip nor
        // clears the list.
        if (StaysOpen) return;
        Object.Hide();
        if (!NoviceGuideDataMgr.Instance.IsOverGuideStep(Enums.GuideStepEnum.Other_SkillRewardGet)) Finger.Point(Enums.GuideStepEnum.Other_SkillRewardGet);
        // The page opens this tip whenever the list has entries, so without clearing it the same
        // weapons would be announced again.
        Account.ClearNewSkillLockedList();
    }
}

public sealed class UISkillCollectNewItem : Component
{
    const int FirstAttribute = 100;

    public Element normaleLoad, attributeLoad, redLoad;
    public Picture iconImage;

    public void InitData(int id, int level)
    {
        var tables = ConfigAssetsMgr.Instance;
        // Ids below 100 are looked up as weapons and those above as attributes. Id 7 at level 6
        // gets the red background, id 103 the attribute one at any level.
        normaleLoad.Shown = id < FirstAttribute && level == 1;
        attributeLoad.Shown = id > FirstAttribute;
        redLoad.Shown = id < FirstAttribute && level == 6;
        iconImage.Sprite = (id < FirstAttribute ? tables._weaponSkillConfig.GetInfo((Enums.WeaponType)id, level)?.spriteName : tables._attributeSkillConfig.GetInfo((Enums.AttributeType)id, level)?.spriteName) ?? "";
    }
}
