using Engine;
using Tables;

namespace Game;

/// <summary>
/// One bonus of a piece, in the colour of the quality that adds it. It is pale until the piece has that quality.
/// </summary>
public sealed class UIEntryItem : Component
{
    public Element circleImage,
        lockedImage,
        groundGo;
    public Label destribeText;

    /// <summary>Shows the bonus that a quality adds, pale while the piece's own quality is lower.</summary>
    public void InitData(Enums.EquipmentQuality itemQua, Enums.EquipmentQuality curQua, int entryId)
    {
        var ui = Ui.Current;
        var isReached = curQua >= itemQua;
        circleImage.Skin = ui.Skin($"plate quality{(int)itemQua} r9 lip4 rim3");
        groundGo.Skin = ui.Skin(isReached ? $"flat quality{(int)itemQua} r18 20%" : "flat cream500 r18 14%");
        lockedImage.Shown = !isReached;
        circleImage.Alpha = isReached ? 1 : .45f;
        destribeText.Text = Texts.Lookup(Config._entryConfig.GetInfo(entryId)?.desId ?? 0);
        destribeText.Style = destribeText.Style with
        {
            Tint = ui.Palette[isReached ? "ink" : "quiet"],
            Accent = ui.Palette[isReached ? "gain" : "quiet"],
        };
    }
}
