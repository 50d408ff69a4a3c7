using System.Globalization;
using Engine;
using Tables;

namespace Game;

// How near the promised box is, and what else a stage may leave.
public sealed class TimeBoxDropProTip : ScreenCycle
{
    const int EarlyBox = Item.SilverBox;
    const int EarlyText = 6000014,
        LateText = 6000015;

    public Picture guaranteeIcon,
        fillImage;
    public Label fillText,
        mesText;
    public List<Label> proList;

    protected override void OnSetParams(Params param)
    {
        TimeBoxes.ShowGuarantee(guaranteeIcon, fillImage, fillText);
        mesText.Text = Texts.Format(
            Boxes.GetGuaranteeBoxId == EarlyBox ? EarlyText : LateText,
            Boxes.GetGuaranteeBoxFillCount
        );
        var loot =
            Config
                ._probabilityConfig.GetInfo(Config._boxStageConfig.GetInfo(param.GetInt())?.boxStageDropId ?? 0)
                ?.content.itemList
            ?? [];
        for (var i = 0; i < proList.Count; i++)
            proList[i].Text = GetProbality(loot, Item.WoodenBox + i) + "%";
    }

    public static string GetProbality(IReadOnlyList<PropItem> loot, int itemId)
    {
        float all = loot.Sum(item => item.weight);
        var chance = all > 0 ? loot.FirstOrDefault(item => item.itemId == itemId)?.weight * 100 / all ?? 0 : 0;
        return chance.ToString("0.0", CultureInfo.InvariantCulture);
    }
}
