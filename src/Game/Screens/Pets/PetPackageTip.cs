namespace Game;

/// <summary>Lets the player pick the pet to refine. Takes the unique id of the one that is there now.</summary>
public sealed class PetPackageTip : ScreenCycle
{
    public UIPetItem itemGo;

    [NonSerialized]
    List<UIPetItem> itemList = [];

    [NonSerialized]
    int curSelectId;

    protected override void OnSetParams(Params param)
    {
        curSelectId = param.GetInt();
        CreateItem();
    }

    void CreateItem()
    {
        itemList.Fill(itemGo, Pets.GetAllPet().Values.SortList(), (cell, id) => cell.InitData(id, this, curSelectId));
    }

    /// <summary>Hands the pet of a unique id to the refining dialog and closes, unless it is there already.</summary>
    public void SelectPett(int id)
    {
        if (id == curSelectId)
            return;
        Pets.OnPetComposeSelectAction.Raise(id);
        Object.Hide();
    }
}
