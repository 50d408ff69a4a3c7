using Engine;

namespace Game;

/// <summary>Lets the player type a gift code, and shows what it brings.</summary>
public sealed class RedeemCodeTip : ScreenCycle
{
    const int WrongText = 9010071;

    public Label titleText;
    public InputField registField;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    public void Btn_OnRedeemClick()
    {
        if (registField.Text != "")
            claim.Send(
                (host, cb) => Send.RedeemCode(host, cb, registField.Text, ExplainRefusal),
                "RedeemCode",
                items =>
                {
                    if (items.Count > 0)
                        Offers.ShowAward(items);
                },
                Object.Hide
            );
    }

    void ExplainRefusal(ServerResult result)
    {
        if (result.Code == ServerResult.Data)
            return;
        registField.Refuse();
        // From the middle of the screen it would cover the code, which the player wants to compare.
        Overlay.ShowCommonTipsEffect(titleText, Texts.Lookup(WrongText));
    }
}
