using Engine;
using Tables;

namespace Game;

/// <summary>The line of a VIP privilege. It is marked when the level below has less of it, or none.</summary>
public sealed class TQBItem : Component
{
    public Label des;

    /// <summary>The "New" tag, and the light ground of a new privilege.</summary>
    public Element mNew,
        fk;

    /// <summary>
    /// Writes a privilege with its amount, and tells the page if it is new or better than on the level below.
    /// </summary>
    public void Init(VipRewardItem privilege, int[] tqDesList, VipItem page)
    {
        var below = page.PrivilegesBelow;
        var before = below?.Find(other => other.id == privilege.id);
        var str = AmountOf(privilege);
        fk.Shown = before == null;
        mNew.Shown = before == null && below != null;
        if (mNew.Shown)
            page.AddNew(Object);
        else if (before?.rewardNum < privilege.rewardNum)
        {
            str = $" <color=#88FF00>{str}</color> ";
            page.Change(Object);
        }
        des.Text = $"{Texts.Lookup(tqDesList[privilege.id - 1])}  {str}";
    }

    // The ids without a name are reserved: no level has them yet.
    static string AmountOf(VipRewardItem privilege) =>
        privilege.id switch
        {
            <= VipPrivilegeId.RunExperience or VipPrivilegeId.FasterBoxes => $"+{privilege.rewardNum}%",
            VipPrivilegeId.FreeRerolls or 6 or 10 or 11 or 13 or 14 => $"+{privilege.rewardNum}",
            VipPrivilegeId.SignInMultiplier => $"x{privilege.rewardNum}",
            _ => "",
        };
}
