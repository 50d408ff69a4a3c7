using Engine;

namespace Game;

/// <summary>Lists all that "Merge all" has made, the best first. Takes a <see cref="FastComposeShow"/>.</summary>
public sealed class ComposeOverTip : ScreenCycle
{
    public UIEquipmentItem itemGo;
    public UIPetItem petItemGo;

    [NonSerialized]
    List<UIEquipmentItem> itemList = [];

    [NonSerialized]
    List<UIPetItem> petList = [];

    protected override void Enabled()
    {
        StayOpen(1, TimeKind.Game);
        Sounds.PlayerSoundEffect("merge.end", 1);
    }

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not FastComposeShow made)
            return;

        itemList.Fill(
            itemGo,
            Rows(
                    FastComposeShow.OfEquipment,
                    id => Config._equipmentConfig.GetInfo(Bag.GetEquipmentData(id)?.equipmentIndex ?? 0)
                )
                .OrderByDescending(row => row.qualityIndex)
                .ThenBy(row => row.type)
                .ThenBy(row => row.bodyIndex),
            (cell, row) =>
            {
                cell.InitDataShow(row.equipmentId);
                cell.levelText.Hide();
            }
        );
        petList.Fill(
            petItemGo,
            Rows(FastComposeShow.OfPets, id => Config._petConfig.GetInfo(Pets.GetPetRecord(id)?.petId ?? 0))
                .OrderByDescending(row => row.qualityIndex)
                .ThenByDescending(row => row.formId),
            (cell, row) =>
            {
                cell.InitDataShow(row.petId);
                cell.levelText.Hide();
            }
        );

        IEnumerable<T> Rows<T>(int type, Func<int, T?> row)
            where T : class => made.type == type ? made.showList.Select(row).OfType<T>() : [];
    }
}
