using System.Globalization;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// Shows how near the promised box is, and the chance of each kind of box. Its parameter is the box stage's id.
/// </summary>
public sealed class TimeBoxDropProTip : ScreenCycle
{
    const int EarlyText = 6000014,
        LateText = 6000015;

    public Picture guaranteeIcon,
        fillImage;
    public Label fillText,
        mesText;
    public List<Label> proList;

    protected override void OnSetParams(Params param) => InitData(param.GetInt());

    void InitData(int stageId)
    {
        TimeBoxes.ShowGuarantee(guaranteeIcon, fillImage, fillText);
        mesText.Text = Texts.Format(
            Boxes.GetGuaranteeBoxId == TimedBoxRules.EarlyGuarantee ? EarlyText : LateText,
            Boxes.GetGuaranteeBoxFillCount
        );
        var dropId = Config._boxStageConfig.GetInfo(stageId)?.boxStageDropId ?? 0;
        var loot = Config._probabilityConfig.GetInfo(dropId)?.content.itemList ?? [];
        for (var i = 0; i < proList.Count; i++)
            proList[i].Text = GetProbality(loot, Item.WoodenBox + i) + "%";
    }

    /// <summary>The chance of an item in a loot list, in percent with one decimal.</summary>
    public static string GetProbality(IReadOnlyList<PropItem> loot, int itemId)
    {
        float all = loot.Sum(item => item.weight);
        var chance = all > 0 ? loot.FirstOrDefault(item => item.itemId == itemId)?.weight * 100 / all ?? 0 : 0;
        return chance.ToString("0.0", CultureInfo.InvariantCulture);
    }
}
