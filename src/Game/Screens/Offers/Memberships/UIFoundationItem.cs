using Engine;
using Tables;

namespace Game;

/// <summary>A rung of the fund's ladder.</summary>
public sealed class UIFoundationItem : Component
{
    public Label levelText;
    public Element levelImage,
        fillGo_Down,
        fillGo_Up;
    public UIFoundationAwardItem freeAward,
        silverAward,
        goldAward;

    /// <summary>Shows the rung of that row. The last one has no bar to a next.</summary>
    public void InitData(int index, bool isLast)
    {
        var row = Config._foundationConfig.GetInfo(index)!;
        levelText.Text = row.roleLv.ToString();
        freeAward.InitData(row, FoundationTrackType.Free, row.freeAward);
        silverAward.InitData(row, FoundationTrackType.Silver, row.silverAward);
        goldAward.InitData(row, FoundationTrackType.Gold, row.goldAward);
        levelImage.Grey = !IsReached(row.roleLv);
        fillGo_Down.Shown = !isLast;
        fillGo_Up.Shown = !isLast && Config._foundationConfig.GetInfo(index + 1) is { } next && IsReached(next.roleLv);
    }

    /// <summary>Whether the account has that level.</summary>
    public static bool IsReached(int roleLv) => Account.CurRoleLevel >= roleLv;

    /// <summary>Redraws the rung's three rewards.</summary>
    public void RefreshState()
    {
        foreach (var award in (UIFoundationAwardItem[])[freeAward, silverAward, goldAward])
            award.Refresh();
    }
}
