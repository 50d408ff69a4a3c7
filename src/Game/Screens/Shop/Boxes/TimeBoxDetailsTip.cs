using System.Globalization;
using Engine;
using Tables;

namespace Game;

// What a timed box may hold.
public sealed class TimeBoxDetailsTip : ScreenCycle
{
    public List<Label> eqTextList,
        petTextList;

    protected override void OnSetParams(Params param)
    {
        if (Config._petBoxConfig.GetInfo(param.GetInt()) is not { } row)
            return;
        Fill(eqTextList, row.showProbabilyList_Eq);
        Fill(petTextList, row.showProbabilyList_Pet);
    }

    static void Fill(List<Label> labels, List<string> chances)
    {
        foreach (var (label, chance) in labels.Zip(chances))
            label.Text = chance + "%";
    }
}
