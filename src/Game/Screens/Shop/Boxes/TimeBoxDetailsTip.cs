using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>What a timed box may hold.</summary>
public sealed class TimeBoxDetailsTip : ScreenCycle
{
    public List<Label> eqTextList,
        petTextList;

    protected override void OnSetParams(Params param)
    {
        if (Config._petBoxConfig.GetInfo(param.GetInt()) is not { } row)
            return;
        Fill(eqTextList, row.showProbabilyList_Eq, PetBoxInfo.EquipmentAt);
        Fill(petTextList, row.showProbabilyList_Pet, place => (EquipmentQuality)PetBoxInfo.PetAt(place));
    }

    static void Fill(List<Label> labels, List<string> chances, Func<int, EquipmentQuality> quality)
    {
        foreach (var (i, (label, chance)) in labels.Zip(chances).Index())
        {
            label.Text = chance + "%";
            label.Tint = SpriteResoursControl.Instance.GetEquipmentColor(quality(i));
        }
    }
}
