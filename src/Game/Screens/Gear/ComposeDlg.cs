using Engine;
using Tables;

namespace Game;

/// <summary>Merges equipment: one piece by hand, or everything up to the third quality at once.</summary>
public sealed class ComposeDlg : MergePage
{
    public Label newEntryText;

    static EquipmentInfo Row(int onlyId) =>
        Config._equipmentConfig.GetInfo(Bag.GetEquipmentData(onlyId)!.equipmentIndex)!;

    protected override void Enabled()
    {
        Hear(Bag.OnRefreshEquipmentAction, FollowBag);
        base.Enabled();
    }

    protected override IEnumerable<int> Sorted() =>
        Bag.InOrder(EquipmentDataMgr.ByQuality, Bag.GetEquipmentDic().Values);

    protected override void Fill(MergeCell cell, int onlyId) => ((UIEquipmentItem)cell).InitData(onlyId, this);

    protected override int Needed(int main) => Row(main).MaterialsNeeded;

    protected override bool CanMergeAll => Bag.IsCheckFastCompose();

    public override bool CanFeed(int main, int other) => Bag.IsCheckCompose(main, other);

    public override bool CanMerge(int onlyId) => Bag.IsCheckEquipmentCompose(onlyId);

    protected override void ShowStep(int main)
    {
        var piece = Bag.GetEquipmentData(main)!;
        var now = Row(main);
        if (Config._equipmentConfig.GetInfo(now.equipmentId + 1) is not { } next)
            return;
        nowLevelText.Text = now.maxLevel.ToString();
        nextLevelText.Text = next.maxLevel.ToString();
        addText.TextId = now.IsAttack ? Words.Attack : Words.Hp;
        nowAddText.Text = Value(now);
        nextAddText.Text = Value(next);
        newEntryText.Shown = next.entryList.Count > now.entryList.Count;
        if (newEntryText.Shown)
            newEntryText.Text = next.LastEntry();

        string Value(EquipmentInfo row) => Common.ConvertIntToString(row.baseValue + piece.level * row.upValue);
    }

    protected override WebRequest Merge(int main, List<int> materials) =>
        Send.Equipment_Compose(
            Host,
            reply =>
            {
                var made = CalBack_Compose(reply);
                if (IsActive && made.Count > 0)
                    Screens.ShowTip(
                        UITipId.NormalCompose,
                        Params.Factory.Create(Bag.GetEquipmentData(made[0])!.equipmentIndex)
                    );
                Refresh();
            },
            main,
            materials
        );

    protected override WebRequest MergeAll() =>
        Send.Equipment_FastCompose(
            Host,
            reply =>
            {
                var made = CalBack_Compose(reply);
                if (IsActive && made.Count > 0)
                    Screens.ShowTip(
                        UITipId.ComposeOver,
                        Params.Factory.Create(new FastComposeShow(FastComposeShow.OfEquipment, made))
                    );
                Finger.Away(Enums.GuideStepEnum.Compose_FastBtn);
                Refresh();
            }
        );

    static void Refresh()
    {
        Bag.OnRefreshEquipmentAction.Raise();
        Shop.OnRefreshRedPointAction.Raise();
    }

    // Returns the unique ids of the new pieces.
    static List<int> CalBack_Compose(Json reply)
    {
        var made = Bag.BookMerge(reply);
        foreach (var piece in made)
            Host.OnGetNewEquipment(piece.equipmentIndex);
        Analytics.DoStatistics_EquipmentCompose(
            made.Select(piece => (Row(piece.id).quality.ToString(), piece.equipmentIndex.ToString()))
        );
        return made.ConvertAll(piece => piece.id);
    }
}
