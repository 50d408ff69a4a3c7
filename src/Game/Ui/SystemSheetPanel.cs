/*
 * Follows the current sheet of SystemSheets: each change picks the purchase view, the video view
 * or neither. The buttons, or a video's countdown running out, answer that sheet with Done or
 * Cancelled. No answer closes a view here; it goes when Changed makes Refresh read the new state.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>
/// Draws the stand-ins for the store's window and for a video, above everything else. The game stands still under them.
/// </summary>
public sealed class SystemSheetPanel : Component
{
    const float VideoSeconds = 5;
    const int SecondsText = 1902098;

    public Element purchaseGo,
        videoGo,
        leaveGo;
    public Label productText,
        priceText,
        secondsText;
    public Picture pictureImage;
    public Bar videoBar;

    [NonSerialized]
    SystemSheet? sheet;

    [NonSerialized]
    float left;

    protected override void Created()
    {
        // Listening alone would miss a sheet that was already current, hence the Refresh right
        // after.
        HearAlways(SystemSheets.Instance.Changed, Refresh);
        Refresh();
    }

    void Refresh()
    {
        sheet = SystemSheets.Instance.Current;
        purchaseGo.Shown = sheet?.Kind == SheetKind.Purchase;
        videoGo.Shown = sheet?.Kind == SheetKind.Ad;
        // A question left open from an earlier video would keep Frame from counting this one down.
        leaveGo.Hide();
        if (purchaseGo.Shown)
            ShowProduct(sheet!.Product);
        if (!videoGo.Shown)
            return;
        left = VideoSeconds;
        pictureImage.Sprite = $"UI_Chapter_{LookDice.Between(1, 8):D2}";
    }

    void ShowProduct(string product)
    {
        var payId = StoreProductId.PayIdOf(product) ?? throw new FormatException($"no product: {product}");
        productText.Text = Shop.ProductName(payId);
        priceText.Text = Shop.GetShopPopupPrice(payId, 1);
    }

    protected override void Frame()
    {
        // The video waits while the player is asked whether to leave it.
        if (!videoGo.Shown || leaveGo.Shown)
            return;
        left -= Clock.RawDelta;
        // With 1.2 seconds left the bar stands at 0.76 and the label says 2; after a long last
        // frame the label stops at 0.
        videoBar.Fill = 1 - left / VideoSeconds;
        secondsText.Text = Texts.Format(SecondsText, Math.Max((int)MathF.Ceiling(left), 0));
        if (left <= 0)
            sheet?.Answer(SheetAnswer.Done);
    }

    public void Btn_OnBuyClick() => sheet?.Answer(SheetAnswer.Done);

    public void Btn_OnCancelClick() => sheet?.Answer(SheetAnswer.Cancelled);

    public void Btn_OnSkipClick() => leaveGo.Show();

    public void Btn_OnStayClick() => leaveGo.Hide();
}
