using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>Shows what a chest of the shop held, and offers the same draw once more.</summary>
public sealed class ChestDlg : OpeningDlg
{
    const int PointsText = 3010055;

    // Seconds for which an offer is grey: until all ten things lie there, a moment to read the price, and a triple click.
    const float TenPause = 1.5f,
        DiamondPause = 1.2f,
        KeyPause = .5f;

    public Element keyBuyGo,
        diamondBuyGo_One,
        keyBuyGo_show,
        diamondBuyGo_show;
    public Picture keyImage,
        keyImage_show;
    public Label keyText,
        diamondText_One,
        keyText_show,
        diamondText_show,
        scoreText_normal,
        scoreText_all;

    [NonSerialized]
    ShopDataMgr.OpenChestInfo chestInfo = new();

    static BoxConfig chestConfig => Config._boxConfig;
    BoxInfo chest => chestConfig.GetInfo(chestInfo.boxId)!;
    int Keys => ChestDraw.Keys(chest);

    /// <summary>Does nothing: the chest's row is looked up whenever it is needed.</summary>
    public void InitConfig() { }

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not ShopDataMgr.OpenChestInfo opened)
            return;
        chestInfo = opened;
        foreach (
            var offer in (ReadOnlySpan<Element>)
                [keyBuyGo, diamondBuyGo_One, keyBuyGo_show, diamondBuyGo_show, scoreText_all]
        )
            offer.Hide();
        keyImage.Sprite = Config._itemConfig.IconOf(chest.keyId);
        keyImage_show.Sprite = keyImage.Sprite;
        keyText.Text = $"1 / {Keys}";
        keyText_show.Text = $"10 / {Keys}";
        diamondText_One.Text = $"x{chest.buyPrice}";
        diamondText_show.Text = $"x{chest.buyTenPrice}";
        var points = Texts.Lookup(PointsText);
        scoreText_normal.Text = $"{points} + {chest.integral}";
        scoreText_all.Text = $"{points} + {chest.integral * opened.num}";
        ChestDraw.CountShown(opened);
        Begin(opened.boxId, opened.num, opened.propList);
    }

    protected override void BeforeItem() => scoreText_normal.Hide();

    public override void OnOpenBoxEnd()
    {
        scoreText_normal.Shown = chest.integral > 0;
        if (chestInfo.num == 1 && Keys >= 1)
            Offer(keyBuyGo, KeyPause, untilCalm: false);
        else if (chestInfo.num == 1 && Wallet.Diamonds >= chest.buyPrice && chest.boxId != ChestBoxId.Gold)
            Offer(diamondBuyGo_One, DiamondPause);
        else
            base.OnOpenBoxEnd();
    }

    // A press anywhere beside the offer declines it.
    void Offer(Element offer, float pause, bool untilCalm = true)
    {
        offer.Show();
        closeBackGo.Show();
        Start(Wake((Button)offer, pause, untilCalm));
    }

    // It stands where things are revealed by taps, and one tap too many must not buy. Whoever taps on begins its pause anew.
    static IEnumerator<Wait> Wake(Button offer, float pause, bool untilCalm)
    {
        offer.Enabled = false;
        for (var calm = 0f; calm < pause; calm += Clock.RealDelta)
        {
            yield return Wait.NextFrame;
            if (untilCalm && Ui.Current.IsDown && Ui.Current.IsOver(offer))
                calm = 0;
        }
        offer.Enabled = true;
    }

    protected override void GoToShowPanel()
    {
        base.GoToShowPanel();
        if (chestInfo.num == ChestOpenType.TenDraws && Keys >= ChestOpenType.TenDraws)
            Offer(keyBuyGo_show, TenPause);
        else if (chestInfo.num == ChestOpenType.TenDraws && Wallet.Diamonds >= chest.buyTenPrice)
            Offer(diamondBuyGo_show, TenPause);
        else
            closeBtnGo.Show();
    }

    protected override void AllShown() => scoreText_all.Shown = chest.integral > 0;

    public void Btn_OnKeyBuyClick() => Call(ChestOpenType.One, isUseKey: true);

    public void Btn_OnBuyClick() => Call(ChestOpenType.One, isUseKey: false);

    public void Btn_OnBuyTenKeyClick() => Call(ChestOpenType.Ten, isUseKey: true);

    public void Btn_OnBuyTenClick() => Call(ChestOpenType.Ten, isUseKey: false);

    void Call(int openType, bool isUseKey)
    {
        if (!ChestDraw.HasRoom(chest, openType))
        {
            Object.Hide();
            return;
        }
        ChestDraw.Open(
            chest,
            openType,
            isUseKey,
            opened =>
            {
                if (!IsActive)
                    return;
                Object.Hide();
                Screens.ShowDlg(UIDlgId.Chest, Params.Factory.Create(opened));
            }
        );
    }

    public override void Btn_OnCloseClick()
    {
        base.Btn_OnCloseClick();
        if (chest.integral > 0)
            Overlay.CreateCurrencyEffect(Item.ChestScore, continueBtnGo);
    }
}
