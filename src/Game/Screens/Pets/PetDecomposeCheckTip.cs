using Engine;
using Tables;

namespace Game;

// Back to level 1, for the essence that is in the pet.
public sealed class PetDecomposeCheckTip : ScreenCycle
{
    public UIPetItem m_Item;
    public Label pieceText;

    [NonSerialized]
    PetDecomposeCheckParam m_Param;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not PetDecomposeCheckParam check || Pets.GetPetRecord(check.id) is not { } pet)
            return;
        m_Param = check;
        m_Item.InitData(pet.id);
        pieceText.Text = Common.ConvertIntToString(PetRows.LevelValue(pet.lv));
    }

    public void Btn_OnDecomposeClick()
    {
        if (request.IsRunning)
            return;
        var (id, done) = m_Param;
        request = Send.PetResetting(
            Host,
            reply =>
            {
                var essence = new PropItem { itemId = Item.Essence, number = reply["petCoin"].Int };
                Items.ItemObtain(essence, "PetDecompose");
                if (IsActive)
                    Offers.ShowAward([essence]);
                done?.Invoke();
                Object.Hide();
            },
            id
        );
    }
}
