/*
 * Draws the ladder of talents and opens the tips of the one pressed. UITalentPage builds a
 * UITalentItem for each role level when first enabled and only refreshes them after that; each row
 * fills its UITalentButtons from the talent table. A press travels from button to row to page,
 * which places the tips over the button. When the tips call back, the button is redrawn, the
 * effect plays on it and the red points of the whole ladder are worked out again.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The ladder: a row for each role level, the first at its foot.
public sealed class UITalentPage : Component
{
    const float Side = 110, Above = 90;

    public ScrollView scroll;
    public Column groupTrans;
    public UITalentItem itemGo;
    public UITalentShow talentTips;
    public Element unlockedTalentEffect;

    [NonSerialized] List<UITalentItem> itemList = [];
    [NonSerialized] Element? talentPos;

    static TalentConfig Config => ConfigAssetsMgr.Instance._talentConfig;

    protected override void Enabled()
    {
        if (itemList.Count == 0)
        {
            itemList.Fill(itemGo, Enumerable.Range(1, Config.GetMaxInfoLevel()), (row, level) => row.InitData(level, this));
            // Putting each row first in turn reverses the siblings, so level 1 ends at the foot.
            // itemList itself stays in level order, with level 1 at index 0.
            foreach (var row in itemList) row.Object.SetFirst();
            // Freshly built rows are positioned a second time after a short delay; later showings
            // get by with the direct call below.
            After(.05f, SetContentPosition);
        }
        SetContentPosition();
        unlockedTalentEffect.Hide();
        OnRefreshRedPoint();
        foreach (var row in itemList) row.Refresh();
        talentTips.Object.Hide();
    }

    // The player's last talent stands in the middle.
    public void SetContentPosition()
    {
        // A last talent with levelLimit 8 leads to itemList[7]. Without any talent the level is 1,
        // and a level beyond the ladder ends at the last row. There must be at least one row.
        var level = Config.GetInfo(PlayerDataMgr.Instance.GetMaxViceTalent())?.levelLimit ?? 1;
        var row = (Element)itemList[Math.Clamp(level - 1, 0, itemList.Count - 1)].Object;
        // Only the row's vertical distance is taken out; the horizontal offset stays.
        scroll.Offset += scroll.PointOf(row) is var at ? new Vector2(0, -at.Y) : default;
    }

    public void OnRefreshRedPoint() { foreach (var row in itemList) row.RefreshRedPoint(); }

    public void SetTalentTips(int talentId, Element button, Action callback)
    {
        // Remembered for ShowEffect, which runs only when the tips call back.
        talentPos = button;
        var tips = (Element)talentTips.Object;
        tips.Show();
        talentTips.Show(talentId, () =>
        {
            // The button is redrawn first. All rows then follow, because a talent gained and
            // currency spent can change the red points of others.
            callback();
            ShowEffect();
            OnRefreshRedPoint();
        });
        var at = button.Center;
        // The furthest the tips may stand from the middle. With a screen 1080 wide and tips 600
        // wide, it is 540 - 316 = 224, so a button at 400 gets its tips at 224.
        var room = Ui.Width / 2 - Math.Max(Side, tips.Width / 2 + 16);
        tips.Position = new(Math.Clamp(at.X, -room, room), at.Y + Above + tips.Height / 2, 0);
    }

    void ShowEffect()
    {
        // No button may have been pressed yet, or it may be gone by now.
        if (!talentPos.IsThere()) return;
        unlockedTalentEffect.Position = new(talentPos.Center, 0);
        this.Flash(unlockedTalentEffect, .5f);
    }

    public void Btn_OnCloseTalentTipsClick() => talentTips.Object.Hide();
}

// One role level: three small talents on a winding path, and sometimes a great one beside them.
public sealed class UITalentItem : Component
{
    const int Small = 1, Great = 2;

    public Element levelGo;
    public Label levelText;
    public List<UITalentButton> talentList;
    public UITalentButton talent_2;

    [NonSerialized] int levelId;
    [NonSerialized] UITalentPage m_TalentPanel;

    static TalentConfig Config => ConfigAssetsMgr.Instance._talentConfig;

    IEnumerable<UITalentButton> All => talentList.Append(talent_2);

    public void InitData(int index, UITalentPage page)
    {
        (levelId, m_TalentPanel) = (index, page);
        levelText.Text = index.ToString();
        var small = Config.GetInfo(Small, index);
        // A level with fewer small talents than there are buttons shows none of them.
        foreach (var button in talentList) button.Object.Shown = small.Count >= talentList.Count;
        if (small.Count >= talentList.Count)
            for (var i = 0; i < talentList.Count; i++)
            {
                // The path winds: even levels fill the buttons in order, odd ones backwards. With
                // three buttons on level 3, button 0 gets place 2. The place is passed on too, so
                // that LayBar knows which talent starts the row.
                var place = index % 2 == 0 ? i : talentList.Count - 1 - i;
                talentList[i].InitData(small[place].index, this, place);
            }
        // Each lies over the bar that leads to it.
        foreach (var button in index % 2 == 0 ? talentList : Enumerable.Reverse(talentList)) button.Object.SetFirst();
        var great = Config.GetInfo(Great, index);
        talent_2.Object.Shown = great.Count > 0;
        if (great.Count > 0) talent_2.InitData(great[0].index, this, 0);
        Refresh();
    }

    public void Refresh()
    {
        levelGo.Grey = PlayerDataMgr.Instance.curRoleLevel < levelId;
        foreach (var button in All) button.OnRefresh();
    }

    public void RefreshRedPoint() { foreach (var button in All) button.RedPointRefresh(); }

    public void ShowTalentTips(int talentId, Element button, Action callback) => m_TalentPanel.SetTalentTips(talentId, button, callback);
}

public sealed class UITalentButton : Component
{
    const float Width = 26, Pitch = 300, Down = 275, Aside = 102;
    const int Great = 2, FirstGreatLevel = 3;

    public Picture iconImage;
    public Element loadImage, redPointGo, barRect, barSonGo;

    [NonSerialized] int m_TalentId;
    [NonSerialized] UITalentItem m_TalentItem;

    static PlayerDataMgr Account => PlayerDataMgr.Instance;
    static NoviceGuideDataMgr Guides => NoviceGuideDataMgr.Instance;
    static TalentConfig Config => ConfigAssetsMgr.Instance._talentConfig;

    public void InitData(int talentId, UITalentItem item, int listId)
    {
        (m_TalentId, m_TalentItem) = (talentId, item);
        if (Config.GetInfo(talentId) is not { } talent) return;
        iconImage.Sprite = talent.spriteName;
        LayBar(talent, listId);
        OnRefresh();
        if (GuideOf(talentId) is { } step) Finger.Find(Object, step);
    }

    // The bar leads to the talent before this one: beside it, or in a row below.
    void LayBar(TalentInfo talent, int listId)
    {
        barRect.Pivot = new(.5f, 0);
        // The default height is the pitch of 300 less 25, enough to reach the row below; the cases
        // that follow replace it where the distance differs.
        barRect.Size = new(Width, Down);
        if (talent.talentType == Great)
        {
            barRect.Shown = talent.levelLimit != FirstGreatLevel;
            barRect.Turn = 180;
            // The talent with the index one lower is taken as the great one before, and the bar
            // spans the levels between them: from 3 to 6 it is 3 * 300 - 25 = 875.
            if (Config.GetInfo(talent.index - 1) is { } before) barRect.Height = (talent.levelLimit - before.levelLimit) * Pitch - 25;
            return;
        }
        // The first talent of level 1 has none before it and so no bar.
        barRect.Shown = talent.levelLimit > 1 || listId > 0;
        // Within a row the bar is short and lies sideways. Its turn changes sign between odd and
        // even levels, as the path changes direction; the first talent of a row points down
        // instead.
        if (listId > 0) (barRect.Height, barRect.Turn) = (Aside, talent.levelLimit % 2 == 1 ? -90 : 90);
        else barRect.Turn = 180;
    }

    static Enums.GuideStepEnum? GuideOf(int talentId) => talentId switch
    {
        1001 => Enums.GuideStepEnum.Talent_FirstTalent_01,
        1002 => Enums.GuideStepEnum.Talent_FirstTalent_02,
        1003 => Enums.GuideStepEnum.Talent_FirstTalent_03,
        _ => null,
    };

    public void OnRefresh()
    {
        // IsLockTalent is true for a talent the player has, contrary to what its name suggests.
        // RedPointRefresh reads it the same way, for this talent and the one before it.
        var isOwned = Account.IsLockTalent(m_TalentId);
        iconImage.Grey = loadImage.Grey = !isOwned;
        barSonGo.Shown = isOwned;
        RedPointRefresh();
    }

    // The next of its line, and payable.
    public void RedPointRefresh() => redPointGo.Shown =
        Config.GetInfo(m_TalentId) is { } talent && !Account.IsLockTalent(m_TalentId) && TalentPrice.IsThere(talent) &&
        Account.curRoleLevel >= talent.levelLimit && Account.IsLockTalent(talent.beforeId);

    public void Btn_OnSeeClick()
    {
        m_TalentItem.ShowTalentTips(m_TalentId, (Element)Object, OnRefresh);
        // The tips are open by now, so the guide's finger can move from the talent to the unlock
        // button. Other guide steps are left alone.
        switch (Guides.CurGuideStep)
        {
            case Enums.GuideStepEnum.Talent_FirstTalent_01: Finger.Point(Enums.GuideStepEnum.Talent_UnlockButton_01); break;
            case Enums.GuideStepEnum.Talent_FirstTalent_02: Finger.Point(Enums.GuideStepEnum.Talent_UnlockButton_02); break;
            case Enums.GuideStepEnum.Talent_FirstTalent_03: Finger.Point(Enums.GuideStepEnum.Talent_UnlockButton_03); break;
        }
    }
}

// Talents cost talent points or gold; whatever else stands there is free.
static class TalentPrice
{
    public static Enums.CurrencyType? Of(TalentInfo talent) => talent.itemId switch
    {
        5 => Enums.CurrencyType.Talent,
        2 => Enums.CurrencyType.Gold,
        _ => null,
    };

    /// <summary>
    /// Having exactly the price is enough, and a talent without a currency passes whatever its
    /// price.
    /// </summary>
    public static bool IsThere(TalentInfo talent) => Of(talent) is not { } money || CurrencyMgr.Instance.GetCurrencyByType(money) >= talent.price;
}
