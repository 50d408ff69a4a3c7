using Engine;
using static Tables.Enums;

namespace Game;

// All that a chest can hold, the rarest first, with its chances.
public sealed class ChestDetailsTip : ScreenCycle
{
    const int PetChest = 40401,
        StarGrade = 5;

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
                if (boxId == PetChest)
                    row.InitData(one.Grade, one.Chance);
                else
                    row.InitData(Math.Min(one.Grade, (int)EquipmentQuality.Purple), one.Chance, one.Grade == StarGrade);
            }
        );
        scroll.Offset = default;
    }
}
