using Engine;
using Tables;

namespace Game;

// Picks the pet whose skills are to change.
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
        itemList.Fill(itemGo, Pets.GetAllPet().Values.BestFirst(), (cell, id) => cell.InitData(id, this, curSelectId));
    }

    public void SelectPett(int id)
    {
        if (id == curSelectId)
            return;
        Pets.OnPetComposeSelectAction.Raise(id);
        Object.Hide();
    }
}
