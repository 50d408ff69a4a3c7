using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The ladder: a row for each role level, the first at its foot.
public sealed class UITalentPage : Component
{
    const float Side = 110,
        Above = 90;

    public ScrollView scroll;
    public Column groupTrans;
    public UITalentItem itemGo;
    public UITalentShow talentTips;
    public Element unlockedTalentEffect;

    [NonSerialized]
    List<UITalentItem> itemList = [];

    [NonSerialized]
    Element? talentPos;

    static TalentConfig Config => ConfigAssetsMgr.Instance._talentConfig;

    protected override void Enabled()
    {
        if (itemList.Count == 0)
        {
            itemList.Fill(
                itemGo,
                Enumerable.Range(1, Config.GetMaxInfoLevel()),
                (row, level) => row.InitData(level, this)
            );
            foreach (var row in itemList)
                row.Object.SetFirst();
            After(.05f, SetContentPosition);
        }
        SetContentPosition();
        unlockedTalentEffect.Hide();
        OnRefreshRedPoint();
        foreach (var row in itemList)
            row.Refresh();
        talentTips.Object.Hide();
    }

    // The player's last talent stands in the middle.
    public void SetContentPosition()
    {
        var level = Config.GetInfo(Account.GetMaxViceTalent())?.levelLimit ?? 1;
        var row = (Element)itemList[Math.Clamp(level - 1, 0, itemList.Count - 1)].Object;
        scroll.Offset += scroll.PointOf(row) is var at ? new Vector2(0, -at.Y) : default;
    }

    public void OnRefreshRedPoint()
    {
        foreach (var row in itemList)
            row.RefreshRedPoint();
    }

    public void SetTalentTips(int talentId, Element button, Action callback)
    {
        talentPos = button;
        var tips = (Element)talentTips.Object;
        tips.Show();
        talentTips.Show(
            talentId,
            () =>
            {
                callback();
                ShowEffect();
                OnRefreshRedPoint();
            }
        );
        var at = button.Center;
        var room = Ui.Width / 2 - Math.Max(Side, tips.Width / 2 + 16);
        tips.Position = new(Math.Clamp(at.X, -room, room), at.Y + Above + tips.Height / 2, 0);
    }

    void ShowEffect()
    {
        if (!talentPos.IsThere())
            return;
        unlockedTalentEffect.Position = new(talentPos.Center, 0);
        this.Flash(unlockedTalentEffect, .5f);
    }

    public void Btn_OnCloseTalentTipsClick() => talentTips.Object.Hide();
}

// Talents cost talent points or gold; whatever else stands there is free.
static class TalentPrice
{
    public static Enums.CurrencyType? Of(TalentInfo talent) =>
        talent.itemId switch
        {
            5 => Enums.CurrencyType.Talent,
            2 => Enums.CurrencyType.Gold,
            _ => null,
        };

    public static bool IsThere(TalentInfo talent) =>
        Of(talent) is not { } money || Currencies.GetCurrencyByType(money) >= talent.price;
}
