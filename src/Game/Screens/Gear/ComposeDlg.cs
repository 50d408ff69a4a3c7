using Engine;
using Tables;

namespace Game;

// Merges equipment: by hand, or all that is plain at once.
public sealed class ComposeDlg : MergePage
{
    public Label newEntryText;

    static EquipmentConfig Config => ConfigAssetsMgr.Instance._equipmentConfig;

    static EquipmentInfo Row(int onlyId) => Config.GetInfo(Bag.GetEquipmentData(onlyId)!.equipmentIndex)!;

    protected override IEnumerable<int> Sorted() => Bag.InOrder(1, Bag.GetEquipmentDic().Values);

    protected override void Fill(MergeCell cell, int onlyId) => ((UIEquipmentItem)cell).InitData(onlyId, this);

    protected override int Needed(int main) => Row(main).quality <= Enums.EquipmentQuality.Blue ? 2 : 1;

    protected override bool CanMergeAll => Bag.IsCheckFastCompose();

    public override bool CanFeed(int main, int other) => Bag.IsCheckCompose(main, other);

    public override bool CanMerge(int onlyId) => Bag.IsCheckEquipmentCompose(onlyId);

    protected override void ShowStep(int main)
    {
        var (piece, now) = (Bag.GetEquipmentData(main)!, Row(main));
        if (Config.GetInfo(now.equipmentId + 1) is not { } next)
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
                    Screens.ShowTip(UITipId.ComposeOver, Params.Factory.Create(new FastComposeShow(5, made)));
                Finger.Away(Enums.GuideStepEnum.Compose_FastBtn);
                Refresh();
            }
        );

    void Refresh()
    {
        if (IsActive)
            Refill();
        Bag.OnRefreshEquipmentAction.Raise();
        Shop.OnRefreshRedPointAction.Raise();
    }

    // The new pieces, by their own numbers.
    static List<int> CalBack_Compose(Json reply)
    {
        Items.Gain(reply["addItems"], "Compose");
        foreach (var used in reply["consumeList"])
            Bag.RemoveEquipment(used["id"].Int);
        var made = new List<int>();
        foreach (var piece in reply["levelUpList"].Select(EquipmentDataMgr.Read))
        {
            Bag.AddEquipment(piece);
            Host.OnGetNewEquipment(piece.equipmentIndex);
            made.Add(piece.id);
        }
        Analytics.DoStatistics_EquipmentCompose(
            made.Select(id => (Row(id).quality.ToString(), Row(id).equipmentId.ToString()))
        );
        return made;
    }
}
