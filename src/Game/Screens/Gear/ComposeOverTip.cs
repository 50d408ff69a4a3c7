using Engine;

namespace Game;

// All that one press has merged, the best first.
public sealed class ComposeOverTip : ScreenCycle
{
    const int Equipment = 5,
        Pets = 8;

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
        var tables = Config;
        itemList.Fill(
            itemGo,
            Rows(Equipment, id => tables._equipmentConfig.GetInfo(Bag.GetEquipmentData(id)?.equipmentIndex ?? 0))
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
            Rows(Pets, id => tables._petConfig.GetInfo(PetDataMgr.Instance.GetPetRecord(id)?.petId ?? 0))
                .OrderByDescending(row => row.qualityIndex)
                .ThenByDescending(row => row.formId),
            (cell, row) => cell.InitDataShow(row.petId)
        );

        IEnumerable<T> Rows<T>(int type, Func<int, T?> row)
            where T : class => made.type == type ? made.showList.Select(row).OfType<T>() : [];
    }
}
