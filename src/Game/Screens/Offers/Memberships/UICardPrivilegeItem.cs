using Engine;
using Tables;

namespace Game;

/// <summary>A line on a card: one thing that it gives while it lasts.</summary>
public sealed class UICardPrivilegeItem : Component
{
    const int FirstText = 1017002;

    public Label mesText;
    public Element ad,
        normal;

    [NonSerialized]
    int m_PrivilegeId;

    /// <summary>Writes the line of a <see cref="MonthCardSkillId"/> with its amount.</summary>
    public void InitData(int privilegeId, int num)
    {
        m_PrivilegeId = privilegeId;
        ad.Shown = m_PrivilegeId == MonthCardSkillId.NoAds;
        normal.Shown = !ad.Shown;
        mesText.Text = GetDestributeStr(m_PrivilegeId, num);
    }

    /// <summary>The line's text; empty for a privilege that has a line of its own in the layout.</summary>
    public static string GetDestributeStr(int privilegeId, int num) =>
        privilegeId is >= MonthCardSkillId.IdleBonus and <= MonthCardSkillId.QuickEarnings
            ? Texts.Format(FirstText + privilegeId - 1, num)
            : "";
}
