using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>A chest of the shop. The cells differ in what they offer; a press always goes the same way.</summary>
public abstract class ShopChest : Component
{
    protected const int EpicWithinText = 3010015;

    public int boxId = ChestBoxId.Silver;
    public Label nameText;

    [NonSerialized]
    int knownKeys;

    protected BoxInfo boxInfo => Config._boxConfig.GetInfo(boxId)!;
    protected ShopDataMgr.ChestInfoC chestInfo => Shop.GetChestInfo(boxId);
    protected int Keys => ChestDraw.Keys(boxInfo);

    /// <summary>The step of the guide that ends when the player opens this chest with a key.</summary>
    protected virtual GuideStepEnum Guide => GuideStepEnum.Empty;

    protected override void Enabled()
    {
        Hear(Shop.OnOpenChestRefreshClick, OnRefresh);
        Hear(Shop.OnAddBoxScoreAction, OnRefresh);
        Hear(Currencies.OnRefreshCurrencyAction, FollowKeys);
        knownKeys = Keys;
        OnRefresh();
    }

    // Keys also come from a pack on the same page.
    void FollowKeys()
    {
        if (knownKeys == Keys)
            return;
        knownKeys = Keys;
        OnKeysChanged();
    }

    protected virtual void OnKeysChanged() => OnRefresh();

    public virtual void OnRefresh() => nameText.TextId = boxInfo.nameLanguageId;

    protected void BuyForDiamonds(int openType)
    {
        if (Wallet.HasDiamonds(ChestDraw.Price(boxInfo, openType)))
            Call(openType, false);
    }

    protected void BuyWithKeys(int openType)
    {
        if (Keys >= ChestOpenType.Draws(openType))
            Call(openType, true);
    }

    protected void Call(int openType, bool isUseKey)
    {
        if (!ChestDraw.HasRoom(boxInfo, openType))
            return;
        ChestDraw.Open(
            boxInfo,
            openType,
            isUseKey,
            opened =>
            {
                if (IsActive)
                    Screens.ShowDlg(UIDlgId.Chest, Params.Factory.Create(opened));
                if (isUseKey && openType == ChestOpenType.One && Guide != GuideStepEnum.Empty)
                    Finger.Away(Guide);
            }
        );
    }

    public void Btn_OnOpenPrababilityTipClick() => Screens.ShowTip(UITipId.ChestDetails, Params.Factory.Create(boxId));
}
