using Engine;
using Tables;

namespace Game;

// A rung of the fund's ladder.
public sealed class UIFoundationItem : Component
{
    public Label levelText;
    public Element levelImage,
        fillGo_Down,
        fillGo_Up;
    public UIFoundationAwardItem freeAward,
        silverAward,
        goldAward;

    public void InitData(int index, bool isLast)
    {
        var row = Config._foundationConfig.GetInfo(index)!;
        levelText.Text = row.roleLv.ToString();
        freeAward.InitData(row, 1, row.freeAward);
        silverAward.InitData(row, 2, row.silverAward);
        goldAward.InitData(row, 3, row.goldAward);
        levelImage.Grey = !IsReached(row.roleLv);
        fillGo_Down.Shown = !isLast;
        fillGo_Up.Shown = !isLast && Config._foundationConfig.GetInfo(index + 1) is { } next && IsReached(next.roleLv);
    }

    public static bool IsReached(int roleLv) => Account.CurRoleLevel >= roleLv;

    public void RefreshState()
    {
        foreach (var award in (UIFoundationAwardItem[])[freeAward, silverAward, goldAward])
            award.Refresh();
    }
}
