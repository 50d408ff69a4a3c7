using Engine;
using Tables;

namespace Game;

/// <summary>Shows what a quality, from 1 to 6, looks like and what it adds.</summary>
public static class QualityLooks
{
    /// <summary>Colours the frame of a dialog and the outline of the title on it.</summary>
    public static void ShowQuality(this Element frame, int quality, Label title)
    {
        frame.Skin = Ui.Current.Skin($"frame quality{quality}");
        title.Style = title.Style with { Outline = Ui.Current.Palette.Ramp($"quality{quality}").Out };
    }

    /// <summary>Returns the text of the last bonus of a piece, which is the one that its quality added.</summary>
    public static string LastEntry(this EquipmentInfo row) =>
        Texts.Lookup(Config._entryConfig.GetInfo(row.entryList[^1])?.desId ?? 0);
}
