using Engine;

namespace Game;

public sealed class UICardPrivilegeItem : Component
{
    const int FirstText = 1017002,
        NoAds = 5;

    public Label mesText;
    public Element ad,
        normal;

    public void InitData(int privilegeId, int num)
    {
        ad.Shown = privilegeId == NoAds;
        normal.Shown = privilegeId != NoAds;
        mesText.Text = GetDestributeStr(privilegeId, num);
    }

    public static string GetDestributeStr(int privilegeId, int num) =>
        privilegeId is >= 1 and < NoAds ? Texts.Format(FirstText + privilegeId - 1, num) : "";
}
