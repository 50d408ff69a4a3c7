using Engine;

namespace Game;

/// <summary>Lets the player type a gift code, and shows what it brings.</summary>
public sealed class RedeemCodeTip : ScreenCycle
{
    const int WrongText = 9010071;

    public InputField registField;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    public void Btn_OnRedeemClick()
    {
        if (registField.Text == "" || request.IsRunning)
            return;
        request = Send.RedeemCode(
            Host,
            reply =>
            {
                var items = Items.GainOf(reply, "RedeemCode");
                if (items.Count > 0)
                    Offers.ShowAward(items);
                Object.Hide();
            },
            registField.Text,
            result =>
            {
                if (result.Code == ServerResult.Data)
                    return;
                registField.Refuse();
                Overlay.ShowCommonTipsEffect(WrongText);
            }
        );
    }
}
