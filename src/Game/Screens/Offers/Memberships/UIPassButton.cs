using Engine;
using Tables;

namespace Game;

// The entry of the level page, with the season's level.
public sealed class UIPassButton : Component
{
    public Picture fillImage;
    public Label lvText,
        fillText;

    protected override void Enabled()
    {
        Hear(Pass.OnPassRefreshAction, OnRefresh);
        OnRefresh();
    }

    public void OnRefresh()
    {
        var record = Pass.GetPassRecord();
        var needed = Config.GetCommonParam().PassLvExp;
        fillImage.Fill = (float)record.curExp / needed;
        lvText.Text = record.lv.ToString();
        fillText.Text = $"{record.curExp}/{needed}";
    }
}
