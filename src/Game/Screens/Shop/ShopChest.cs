using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// A chest of the shop. The cells differ in what they offer; a press always goes the same way.
public abstract class ShopChest : Component
{
    protected const int PurpleInText = 3010015;

    public int boxId = 40101;
    public Label nameText;

    [NonSerialized]
    readonly Claim claim = new();

    protected BoxInfo boxInfo => Config._boxConfig.GetInfo(boxId)!;
    protected ShopDataMgr.ChestInfoC chestInfo => Shop.GetChestInfo(boxId);
    protected int Keys => ChestDraw.Keys(boxInfo);

    // The step of the guide that ends when the player opens this chest with a key.
    protected virtual GuideStepEnum Guide => GuideStepEnum.Empty;

    protected override void Enabled()
    {
        Hear(Shop.OnOpenChestRefreshClick, OnRefresh);
        Hear(Shop.OnAddBoxScoreAction, OnRefresh);
        OnRefresh();
    }

    public virtual void OnRefresh() => nameText.TextId = boxInfo.nameLanguageId;

    protected void BuyForDiamonds(int openType)
    {
        if (Wallet.HasDiamonds(ChestDraw.Price(boxInfo, openType)))
            Call(openType, false);
    }

    protected void BuyWithKeys(int openType)
    {
        if (Keys >= ChestDraw.Draws(openType))
            Call(openType, true);
    }

    protected void Call(int openType, bool isUseKey)
    {
        if (!ChestDraw.HasRoom(boxInfo, openType))
            return;
        ChestDraw.Open(
            claim,
            boxInfo,
            openType,
            isUseKey,
            opened =>
            {
                if (IsActive)
                    Screens.ShowDlg(UIDlgId.Chest, Params.Factory.Create(opened));
                if (isUseKey && openType == ChestDraw.One && Guide != GuideStepEnum.Empty)
                    Finger.Away(Guide);
            }
        );
    }

    public void Btn_OnOpenPrababilityTipClick() => Screens.ShowTip(UITipId.ChestDetails, Params.Factory.Create(boxId));
}

// One or ten at once, with keys as soon as there are enough of them.
public abstract class ShopChestPair : ShopChest
{
    public Label priceText_1,
        priceText_10,
        timesDestribeText_10,
        keyText,
        keyText_10;
    public Element normalBuyBtnGo,
        keyBuyBtnGo,
        normalBuyBtnGo_10,
        keyBuyBtnGo_10;

    public override void OnRefresh()
    {
        base.OnRefresh();
        timesDestribeText_10.Text = Texts.Format(PurpleInText, chestInfo.minimumTims);
        priceText_1.Text = $"x{boxInfo.buyPrice}";
        priceText_10.Text = $"x{boxInfo.buyTenPrice}";
        keyText.Text = $"{Keys} / 1";
        keyText_10.Text = $"{Keys} / 10";
        normalBuyBtnGo.Shown = Keys <= 0;
        keyBuyBtnGo.Shown = Keys > 0;
        normalBuyBtnGo_10.Shown = Keys < 10;
        keyBuyBtnGo_10.Shown = Keys >= 10;
    }

    public void Btn_OnBuyOneClick() => BuyForDiamonds(ChestDraw.One);

    public void Btn_OnBuyOneKeyClick() => BuyWithKeys(ChestDraw.One);

    public void Btn_OnBuyTenClick() => BuyForDiamonds(ChestDraw.Ten);

    public void Btn_OnBuyTenKeyClick() => BuyWithKeys(ChestDraw.Ten);
}
