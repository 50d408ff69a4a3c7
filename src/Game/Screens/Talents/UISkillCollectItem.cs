/*
 * Draws one album row and claims its three rewards: for the weapon, for its red form, and the
 * bonus for both. InitData ties the cell to a row of the table, and Refresh draws it from the
 * player's record. A press on a picture goes through Touch, which either claims a waiting reward
 * or opens a hint on the page. Claims all run through Take, which books the reply, redraws the row
 * and shows the items, for a single form after the bounce in Celebrate. InitData must come first,
 * since the other methods rely on the row, id and page it stores.
 */
using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// A row of the album: a weapon, its boost, the red form that they make, and the bonus for finding both forms.
/// </summary>
public sealed class UISkillCollectItem : Component
{
    const string Unknown = "???";
    /// <summary>
    /// Just longer than the bounce in Celebrate, whose steps add up to .65 seconds, so the picture
    /// is at rest when the reward appears.
    /// </summary>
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
        greyGo,
        readyGo;
    public Button getBtnGo;
    public Picture awardImage;
    public Label awardNumText,
        nameText_Normal,
        nameText_Attribute,
        nameText_Red;

    [NonSerialized]
    int m_SkillId;

    [NonSerialized]
    SkillCollectInfo skillCollectInfo;

    [NonSerialized]
    UISkillCollectPage m_Page;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>
    /// Looked up on each use and not kept, so Refresh sees what Take has just booked.
    /// </summary>
    PlayerDataMgr.SkillCollectRecord Record => Account.GetSkillCollectRecordData(m_SkillId);
    AttributeSkillInfo? attributeInfo =>
        Config._attributeSkillConfig.GetInfo((Enums.AttributeType)skillCollectInfo.attributeId, 1);

    /// <summary>
    /// The same weapon id serves both forms: level 1 is the normal one, WeaponLevel.Red the red
    /// one.
    /// </summary>
    WeaponSkillInfo? weaponInfo_normal => Config._weaponSkillConfig.GetInfo((Enums.WeaponType)m_SkillId, 1);
    WeaponSkillInfo? weaponInfo_red => Config._weaponSkillConfig.GetInfo((Enums.WeaponType)m_SkillId, WeaponLevel.Red);

    /// <summary>Whether the bonus for both forms can be claimed.</summary>
    public bool IsBonusReady => Record.getState == AlbumBonusState.Ready;

    /// <summary>Whether the reward for the weapon or for its red form can be claimed.</summary>
    public bool IsRewardReady => Record.skillState == ClaimState.Done || Record.redSkillState == ClaimState.Done;

    protected override void Enabled() => Hear(Account.OnCloseNewSkillCollectTipAction, Refresh);

    /// <summary>Shows the weapon of that row of the album.</summary>
    public void InitData(int index, UISkillCollectPage page)
    {
        // An index without a row leaves the cell untouched, with whatever it showed before.
        if (Config._skillCollectConfig.GetInfo(index) is not { } row)
            return;
        skillCollectInfo = row;
        // The id and the row must be stored before the pictures are set, because
        // weaponInfo_normal, weaponInfo_red and attributeInfo are worked out from them.
        m_SkillId = row.skillId;
        m_Page = page;
        iconImage_Normal.Sprite = weaponInfo_normal?.spriteName ?? "";
        iconImage_Red.Sprite = weaponInfo_red?.spriteName ?? "";
        iconImage_Attribute.Sprite = attributeInfo?.spriteName ?? "";
        nameText_Attribute.TextId = attributeInfo?.nameId ?? 0;
        awardImage.Sprite = Config._itemConfig.IconOf(row.rewardItemId);
        awardNumText.Text = $"x{row.rewardItemNum}";
        Refresh();
    }

    public void Refresh()
    {
        var record = Record;
        usedGetGo.Shown = record.getState == AlbumBonusState.Taken;
        // The button stays visible, with the grey cover, while the bonus is still out of reach;
        // Btn_OnGetRewardClick turns such presses away.
        getBtnGo.Shown = record.getState != AlbumBonusState.Taken;
        greyGo.Shown = record.getState == AlbumBonusState.Open;
        readyGo.Shown = IsBonusReady;
        ShowForm(record.skillState, weaponInfo_normal, normalGo, nameText_Normal, locked_normal, tobeLocked_normal);
        ShowForm(record.redSkillState, weaponInfo_red, redGo, nameText_Red, locked_red, tobeLocked_red);
    }

    static void ShowForm(
        int state,
        WeaponSkillInfo? weapon,
        Element cell,
        Label name,
        Element locked,
        Element claimable
    )
    {
        // Three states come in. Open is locked, grey and nameless; Done is earned and marked as
        // claimable; Claimed is earned without the mark.
        var isEarned = state != ClaimState.Open;
        cell.Grey = !isEarned;
        locked.Shown = !isEarned;
        claimable.Shown = state == ClaimState.Done;
        if (isEarned && weapon != null)
            name.TextId = weapon.nameId;
        else
            name.Text = Unknown;
    }

    public void Btn_OnNormalClick() =>
        Touch(CollectionReward.Normal, Record.skillState, iconImage_Normal, skillCollectInfo.skillDesId);

    public void Btn_OnRedClick() =>
        Touch(CollectionReward.Red, Record.redSkillState, iconImage_Red, skillCollectInfo.redSkillDesId);

    /// <summary>
    /// A press means something else in each state: Done claims the reward, Claimed explains the
    /// weapon by its own name and text, and Open shows "???" with the row's hint. A claimed form
    /// whose weapon row is missing also gets the hint.
    /// </summary>
    void Touch(int type, int state, Element icon, int hintId)
    {
        if (state == ClaimState.Done)
            Take(type);
        else if (
            state == ClaimState.Claimed
            && (type == CollectionReward.Red ? weaponInfo_red : weaponInfo_normal) is { } weapon
        )
            m_Page.ShowDesHint(new(icon, Texts.Lookup(weapon.nameId), Texts.Lookup(weapon.desId)));
        else
            m_Page.ShowDesHint(new(icon, Unknown, Texts.Lookup(hintId)));
    }

    public void Btn_OnAttributeClick()
    {
        // The boost has no state of its own, so its hint can be read even while both forms are
        // locked.
        if (attributeInfo is { } row)
            m_Page.ShowDesHint(new(iconImage_Attribute, Texts.Lookup(row.nameId), Texts.Format(row.desId, row.addNum)));
    }

    public void Btn_OnGetRewardClick()
    {
        if (IsBonusReady)
            Take(CollectionReward.Bonus);
    }

    /// <summary>
    /// The claim names the weapon and the kind of reward, and the record changes only when the
    /// reply is booked.
    /// </summary>
    void Take(int type) =>
        claim.Send(
            (host, cb) => Send.GetSkillCollectRewarrd(host, cb, m_SkillId, type),
            reply =>
            {
                // Booking comes before the test for an open cell, so a reward is not lost to the
                // player's account when the album was closed meanwhile.
                var items = Account.BookSkillReward(m_SkillId, type, reply);
                if (!IsActive)
                    return;
                Refresh();
                // The bonus belongs to neither picture, so its items are shown at once without a
                // bounce.
                if (type == CollectionReward.Bonus)
                    Show(items);
                else
                    Start(Celebrate(type, items));
            }
        );

    static void Show(List<PropItem> items)
    {
        // A reply that brought no items opens no empty award window.
        if (items.Count > 0)
            Offers.ShowAward(items);
    }

    // The picture bounces before the reward is shown. For a weapon a mask blocks all presses meanwhile.
    IEnumerator<Wait> Celebrate(int type, List<PropItem> items)
    {
        Motions.Steps(
            type == CollectionReward.Normal ? normalGo : redGo,
            (1.25f, .2f),
            (.9f, .15f),
            (1.1f, .15f),
            (1, .15f)
        );
        if (type == CollectionReward.Normal)
            Screens.ShowTip(UITipId.Mask);
        yield return Wait.Game(AwardAfter);
        Show(items);
        // A red form ends here. The steps below lift the mask, which was set for a normal weapon
        // only, and move the guide on.
        if (type != CollectionReward.Normal)
            yield break;
        Screens.HideTip(UITipId.Mask);
        Guides.ChangeGuide(
            Enums.GuideStepEnum.Other_SkillRewardGet,
            _ =>
            {
                Screens.HideTip(UITipId.ForceGuide);
                // The finger moves to the talent page button only after the award wait is over,
                // and only if that guide step is due.
                Guides.WaitForAward(() =>
                {
                    if (Guides.IsFullGuideStep(Enums.GuideStepEnum.Other_TalentPageBtn))
                        Finger.Point(Enums.GuideStepEnum.Other_TalentPageBtn);
                });
            }
        );
    }

    /// <summary>Lets the guide's finger find this row's weapon.</summary>
    public void AddGuideDriver() => Finger.Find(normalGo, Enums.GuideStepEnum.Other_SkillRewardGet);
}
