using Engine;
using Tables;

namespace Game;

/// <summary>
/// Sells the pet licence, a card with privileges in the box stages, and hands out its box of the day.
/// </summary>
public sealed class PetPrivilegeDlg : ScreenCycle
{
    const int InactiveText = 6010003;

    public int payId = FixedPayIds.PetLicence;
    public Label cdText,
        priceText;
    public List<Label> privilegeTextList;
    public Element getBtnGo,
        usedGetBtnGo,
        buyBtnGo,
        boxAni,
        boxGo;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    protected override void Enabled()
    {
        Hear(Boxes.OnBuyPrivilegeAction, Refresh);
        Hear(Host.OnNewDate, Refresh);
        Refresh();
    }

    void Refresh()
    {
        var card = Boxes.GetPrivilegeRecord();
        var rows = Config._PetPrivilegeConfig;
        cdText.Text = card.isOpen ? Texts.Format(Words.DaysLeft, card.dayNum) : Texts.Lookup(InactiveText);
        for (var i = 0; i < privilegeTextList.Count; i++)
            if (rows.GetInfo(i + 1) is { } row)
                privilegeTextList[i].Text = Texts.Format(row.desId, row.value);
        var isReady = card.IsBoxWaiting;
        getBtnGo.Shown = isReady;
        usedGetBtnGo.Shown = card.isOpen && !isReady;
        buyBtnGo.Shown = !card.isOpen;
        priceText.Text = Offers.Price(payId);
        boxAni.Shown = isReady;
        boxGo.Shown = !isReady;
    }

    public void Btn_OnBuyClick() => Offers.Buy(payId, "PetPrivilege", _ => Boxes.BuyPrivilege());

    public void Btn_OnGetAwardClick() =>
        claim.Send(
            Send.PetPrivilege_Reward,
            reply =>
            {
                var opened = Boxes.TakePrivilegeBox(reply);
                if (!IsActive)
                    return;
                TimeBoxes.Show(opened);
                Refresh();
            }
        );
}
