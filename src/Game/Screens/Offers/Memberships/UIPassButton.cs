using Engine;

namespace Game;

/// <summary>The level page's button for the pass, with the season's level.</summary>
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
        var needed = Settings.PassLvExp;
        fillImage.Fill = (float)record.curExp / needed;
        lvText.Text = record.lv.ToString();
        fillText.Text = $"{record.curExp}/{needed}";
    }
}
