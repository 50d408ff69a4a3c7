using Engine;
using Tables;

namespace Game;

/// <summary>
/// Dissolves spare pets into essence, picked one by one or a quality at a time. Takes what is to run afterwards.
/// </summary>
public sealed class PetDecomposeDlg : ScreenCycle
{
    public List<UIQualitySelectItem> qualityList;
    public UIPetItem itemGo;
    public Label pieceText;
    public Element emptyGo;

    [NonSerialized]
    List<UIPetItem> itemList = [];

    [NonSerialized]
    List<int> tobeList = [];

    [NonSerialized]
    int pieceNum;

    [NonSerialized]
    Action? callBack;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    [NonSerialized]
    List<(int Id, int Level)> listed = [];

    static List<PetDataMgr.PetRecord> Spare =>
        [.. Pets.GetAllPet().Values.Where(pet => pet.id != Pets.GetCurFightPetId && !pet.isLocked)];

    static List<(int Id, int Level)> Levels => [.. Spare.Select(pet => (pet.id, pet.lv)).Order()];

    protected override void Enabled() => Hear(Pets.OnPetPieceRefreshAction, FollowBag);

    // The pets' list or a new level may come after the dialog has opened. Otherwise the picks stay.
    void FollowBag()
    {
        if (!listed.SequenceEqual(Levels))
            ListAnew();
    }

    protected override void OnSetParams(Params param)
    {
        callBack = param.GetDel();
        ListAnew();
    }

    void ListAnew()
    {
        listed = Levels;
        InitPrice();
        InitQuaList();
        CreateItem();
    }

    void InitPrice()
    {
        tobeList = [];
        pieceNum = 0;
        ShowPieces(0);
    }

    void InitQuaList()
    {
        for (var i = 0; i < qualityList.Count; i++)
            qualityList[i].InitData(Enums.PetQuality.Green + i, this);
    }

    void CreateItem()
    {
        itemList.Fill(itemGo, Spare.SortList(), (cell, id) => cell.InitData(id, this));
        emptyGo.Shown = listed.Count == 0;
    }

    /// <summary>
    /// Hears of every pick by hand. <see cref="AddId"/> and <see cref="SpendId"/> have left it nothing to do.
    /// </summary>
    public void SelectOperate() { }

    IEnumerable<UIPetItem> Listed => itemList.Where(cell => cell.Object.Shown);

    /// <summary>Picks all listed pets of a quality.</summary>
    public void SelectQuality(Enums.PetQuality qua)
    {
        foreach (var cell in Listed)
            cell.OnSelectQuality(qua);
    }

    /// <summary>Drops all picks of a quality. No pet is deleted.</summary>
    public void DeleteQuality(Enums.PetQuality qua)
    {
        foreach (var cell in Listed)
            cell.OnDeletQuality(qua);
    }

    /// <summary>Clears the mark of a quality; the pets of that quality stay picked.</summary>
    public void HideQualitySelect(Enums.PetQuality qua)
    {
        foreach (var button in qualityList)
            button.HideQualitySelect(qua);
    }

    /// <summary>Picks a pet by its unique id.</summary>
    public void AddId(int id)
    {
        if (tobeList.Contains(id))
            return;
        tobeList.Add(id);
        ShowPieces(Worth(id));
    }

    /// <summary>Drops a pick; nothing is spent, despite the name.</summary>
    public void SpendId(int id)
    {
        if (tobeList.Remove(id))
            ShowPieces(-Worth(id));
    }

    static int Worth(int id)
    {
        var pet = Pets.GetPetRecord(id)!;
        return Config._petLevelConfig.EssenceIn(pet.lv) + pet.Row()!.decomposePiece;
    }

    void ShowPieces(int change)
    {
        pieceNum += change;
        pieceText.Text = Common.ConvertIntToString(pieceNum);
    }

    public void Btn_OnFastDecomposeClick()
    {
        if (tobeList.Count == 0)
            return;
        var ids = tobeList.ToList();
        var done = callBack;
        claim.Send(
            (host, cb) => Send.PetDecompose(host, cb, ids),
            reply =>
            {
                var items = Pets.BookDecompose(ids, reply);
                if (IsActive && items.Count > 0)
                    Offers.ShowAward(items);
                done?.Invoke();
            },
            Object.Hide
        );
    }

    public void Btn_OnDescriptionClick() =>
        Screens.ShowTip(UITipId.PetRule, Params.Factory.Create(PetRuleTip.OfDissolving));
}
