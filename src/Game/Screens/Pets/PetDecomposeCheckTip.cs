using Engine;

namespace Game;

/// <summary>Asks whether a pet shall go back to level 1, and shows the essence that comes back.</summary>
public sealed class PetDecomposeCheckTip : ScreenCycle
{
    public UIPetItem m_Item;
    public Label pieceText;

    [NonSerialized]
    PetDecomposeCheckParam m_Param;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not PetDecomposeCheckParam check || Pets.GetPetRecord(check.id) is not { } pet)
            return;
        m_Param = check;
        m_Item.InitData(pet.id);
        pieceText.Text = Common.ConvertIntToString(Config._petLevelConfig.EssenceIn(pet.lv));
    }

    public void Btn_OnDecomposeClick()
    {
        var (id, done) = m_Param;
        claim.Send(
            (host, cb) => Send.PetResetting(host, cb, id),
            reply =>
            {
                var essence = Pets.BookRefund(reply);
                if (IsActive)
                    Offers.ShowAward([essence]);
                done?.Invoke();
            },
            Object.Hide
        );
    }
}
