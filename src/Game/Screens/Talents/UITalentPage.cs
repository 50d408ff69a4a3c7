using System.Numerics;
using Engine;

namespace Game;

/// <summary>The ladder of talents: one row for each role level, the first at its foot.</summary>
public sealed class UITalentPage : Component
{
    public ScrollView scroll;
    public Column groupTrans;
    public UITalentItem itemGo;
    public UITalentShow talentTips;
    public Element unlockedTalentEffect;

    [NonSerialized]
    List<UITalentItem> itemList = [];

    [NonSerialized]
    Element? talentPos;

    [NonSerialized]
    Vector2 scrolledAtTip;

    static int talentNumber => Config._talentConfig.GetMaxInfoLevel();

    protected override void Enabled()
    {
        if (itemList.Count == 0)
            CreateItem();
        SetContentPosition();
        unlockedTalentEffect.Hide();
        foreach (var row in itemList)
            row.Refresh();
        talentTips.Object.Hide();
    }

    void CreateItem()
    {
        itemList.Fill(itemGo, Enumerable.Range(1, talentNumber), (row, level) => row.InitData(level, this));
        foreach (var row in itemList)
            row.Object.SetFirst();
        After(.05f, SetContentPosition);
    }

    // The tip closes on a press elsewhere and when its talent moves away.
    protected override void Frame()
    {
        if (!talentTips.IsActive)
            return;
        if (UISkillDesHint.IsPressBeside((Element)talentTips.Object, talentPos) || scroll.Offset != scrolledAtTip)
            Btn_OnCloseTalentTipsClick();
    }

    /// <summary>Scrolls the row of the player's last small talent to the middle.</summary>
    public void SetContentPosition()
    {
        var level = Config._talentConfig.GetInfo(Account.GetMaxViceTalent())?.levelLimit ?? 1;
        var row = (Element)itemList[Math.Clamp(level - 1, 0, itemList.Count - 1)].Object;
        scroll.Offset -= new Vector2(0, scroll.PointOf(row).Y);
    }

    public void OnRefreshRedPoint()
    {
        foreach (var row in itemList)
            row.RefreshRedPoint();
    }

    /// <summary>Opens the tip beside a talent. <paramref name="callback"/> runs once that talent is learned.</summary>
    public void SetTalentTips(int talentId, Element button, Action callback)
    {
        talentPos = button;
        var tips = (Element)talentTips.Object;
        scroll.Stop();
        scrolledAtTip = scroll.Offset;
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
        UISkillDesHint.Place(tips, talentTips.arrow, button, (Element)Object);
    }

    void ShowEffect()
    {
        if (!talentPos.IsThere())
            return;
        unlockedTalentEffect.Position = new(talentPos.Center, 0);
        this.Flash(unlockedTalentEffect, .5f);
    }

    // The tip stays while a guide points at its button, or the finger would point at nothing.
    public void Btn_OnCloseTalentTipsClick()
    {
        if (!Screens.IsShowByTip(UITipId.ForceGuide))
            talentTips.Object.Hide();
    }
}
