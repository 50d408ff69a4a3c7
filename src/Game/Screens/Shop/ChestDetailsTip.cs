using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>All that a chest can hold, the rarest first, with its chances.</summary>
public sealed class ChestDetailsTip : ScreenCycle
{
    const int StarGrade = 5; // the last of a chest's chances: epic pieces with a star

    public UIChestDetailsItem itemGo;
    public ScrollView scroll;

    [NonSerialized]
    readonly List<UIChestDetailsItem> itemList = [];

    protected override void OnSetParams(Params param)
    {
        var boxId = param.GetInt();
        var grades = new List<(int Grade, string Chance)>();
        var chances = Config._boxConfig.GetInfo(boxId)?.showProbabilyList ?? [];
        for (var grade = chances.Count; grade > 0; grade--)
            if (chances[grade - 1] != "0")
                grades.Add((grade, chances[grade - 1]));
        itemList.Fill(
            itemGo,
            grades,
            (row, one) =>
            {
                if (boxId == ChestBoxId.Pet)
                    row.InitData(one.Grade, one.Chance);
                else
                    row.InitData(Math.Min(one.Grade, (int)EquipmentQuality.Purple), one.Chance, one.Grade == StarGrade);
            }
        );
        scroll.Offset = default;
    }
}
