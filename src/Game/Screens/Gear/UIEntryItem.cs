using Engine;
using Tables;

namespace Game;

// What a quality adds, in its colour; in the dark until the piece has come so far.
public sealed class UIEntryItem : Component
{
    public Element circleImage,
        lockedImage,
        groundGo;
    public Label destribeText;

    public void InitData(Enums.EquipmentQuality itemQua, Enums.EquipmentQuality curQua, int entryId)
    {
        var (isReached, colours) = (curQua >= itemQua, Ui.Current);
        circleImage.Skin = colours.Skin($"plate quality{(int)itemQua} r9 lip4 rim3");
        groundGo.Skin = colours.Skin(isReached ? $"flat quality{(int)itemQua} r18 20%" : "flat cream500 r18 14%");
        lockedImage.Shown = !isReached;
        circleImage.Alpha = isReached ? 1 : .45f;
        destribeText.Text = Texts.Lookup(Config._entryConfig.GetInfo(entryId)?.desId ?? 0);
        var (plain, value) = isReached
            ? (colours.Palette["ink"], colours.Palette["gain"])
            : (colours.Palette["quiet"], colours.Palette["quiet"]);
        destribeText.Style = destribeText.Style with { Tint = plain, Accent = value };
    }
}
