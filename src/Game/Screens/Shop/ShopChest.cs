using Engine;
using Protocol;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>A chest of the shop. The cells differ in what they offer; a press always goes the same way.</summary>
public abstract class ShopChest : Component
{
    /// <summary>The text "Epic within so many draws".</summary>
    protected const int EpicWithinText = 3010015;

    /// <summary>Which <see cref="ChestBoxId"/> this cell opens.</summary>
    public int boxId = ChestBoxId.Silver;

    /// <summary>The chest's name.</summary>
    public Label nameText;

    [NonSerialized]
    int knownKeys;

    /// <summary>The chest's row in its table.</summary>
    protected BoxInfo boxInfo => Config._boxConfig.GetInfo(boxId)!;

    /// <summary>How the player stands with this chest.</summary>
    protected ShopDataMgr.ChestInfoC chestInfo => Shop.GetChestInfo(boxId);

    /// <summary>How many keys for this chest the player has.</summary>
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

    /// <summary>Redraws the cell from the model.</summary>
    public virtual void OnRefresh() => nameText.TextId = boxInfo.nameLanguageId;

    /// <summary>Opens the chest for diamonds, or says that they are too few.</summary>
    protected void BuyForDiamonds(int openType)
    {
        if (Wallet.HasDiamonds(ChestDraw.Price(boxInfo, openType)))
            Call(openType, isUseKey: false);
    }

    /// <summary>Opens the chest with keys, if there are enough.</summary>
    protected void BuyWithKeys(int openType)
    {
        if (Keys >= ChestOpenType.Draws(openType))
            Call(openType, isUseKey: true);
    }

    /// <summary>Has the server open the chest by a <see cref="ChestOpenType"/>, and shows what came out.</summary>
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
