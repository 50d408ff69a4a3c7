using Engine;
using Tables;

namespace Game;

// Turns pets that nobody needs into essence, one by one or a colour at a time.
public sealed class PetDecomposeDlg : ScreenCycle
{
    const int DecomposeRules = 1;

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

    [NonSerialized]
    WebRequest request = WebRequest.None;

    protected override void OnSetParams(Params param)
    {
        callBack = param.GetDel();
        tobeList = [];
        pieceNum = 0;
        ShowPieces(0);
        for (var i = 0; i < qualityList.Count; i++)
            qualityList[i].InitData((Enums.PetQuality)(i + 2), this);
        var free = Pets.GetAllPet()
            .Values.Where(pet => pet.id != Pets.GetCurFightPetId && !pet.isLocked)
            .BestFirst()
            .ToList();
        itemList.Fill(itemGo, free, (cell, id) => cell.InitData(id, this));
        emptyGo.Shown = free.Count == 0;
    }

    IEnumerable<UIPetItem> Listed => itemList.Where(cell => cell.Object.Shown);

    public void SelectQuality(Enums.PetQuality qua)
    {
        foreach (var cell in Listed)
            cell.OnSelectQuality(qua);
    }

    public void DeleteQuality(Enums.PetQuality qua)
    {
        foreach (var cell in Listed)
            cell.OnDeletQuality(qua);
    }

    public void HideQualitySelect(Enums.PetQuality qua)
    {
        foreach (var button in qualityList)
            button.HideQualitySelect(qua);
    }

    public void AddId(int id)
    {
        if (tobeList.Contains(id))
            return;
        tobeList.Add(id);
        ShowPieces(Worth(id));
    }

    public void SpendId(int id)
    {
        if (tobeList.Remove(id))
            ShowPieces(-Worth(id));
    }

    static int Worth(int id) =>
        Pets.GetPetRecord(id) is { } pet
            ? (pet.lv > 1 ? PetRows.LevelValue(pet.lv) : 0) + (pet.Row()?.decomposePiece ?? 0)
            : 0;

    void ShowPieces(int change) => pieceText.Text = Common.ConvertIntToString(pieceNum += change);

    public void Btn_OnFastDecomposeClick()
    {
        if (tobeList.Count == 0 || request.IsRunning)
            return;
        var (ids, done) = (tobeList.ToList(), callBack);
        request = Send.PetDecompose(
            Host,
            reply =>
            {
                var items = reply["items"].Items();
                foreach (var item in items)
                    Items.ItemObtain(item, "PetDecompose");
                if (IsActive && items.Count > 0)
                    Offers.ShowAward(items);
                Pets.Decompose(ids);
                Object.Hide();
                done?.Invoke();
            },
            ids
        );
    }

    public void Btn_OnDescriptionClick() => Screens.ShowTip(UITipId.PetRule, Params.Factory.Create(DecomposeRules));
}
