using Engine;
using Tables;

namespace Game;

/// <summary>The features that may have a button in the level page's folding grid. Its layout lists those that do.</summary>
public enum PanelButtonType
{
    FirstGift = 0,
    MonthlyCard = 1,
    Foundation = 2,
    NormalGift = 3,
    BiggBank = 4,
    Vip = 5,
    Spend = 6,
    SevenDay = 7,
    Task = 8,
    Activity = 9,
    TimeGift_Eq = 10,
    TimeGift_Lv = 11,
    SurpriseBox = 12,
    Turntable = 13,
    Raffle = 14,
    NewDaysGift = 15,
    Invest = 16,
}

/// <summary>
/// A cell of the folding grid. The level page shows or hides the button inside it; the grid, the cell.
/// </summary>
public sealed class UIButtonStorageItem : Component
{
    public PanelButtonType m_BtnType;

    [NonSerialized]
    bool isShowButton;

    /// <summary>The cell's place in the grid, from 0.</summary>
    public int indexId { get; private set; }

    /// <summary>Whether the account has this feature, folded away or not.</summary>
    public bool GetShowState => isShowButton;

    static bool HasEvents => Account.CheckNormalActivity();

    /// <summary>Tells the cell its place in the grid.</summary>
    public void InitIndex(int id) => indexId = id;

    /// <summary>Finds out anew whether the account has this feature.</summary>
    public void CheckButton() => isShowButton = IsAvailable && (KeepsPlace || Object.Children is [{ Shown: true }, ..]);

    // The page hides these buttons while it asks the server for their dates. If their cells went too, all behind them
    // would jump forth and back.
    bool KeepsPlace => m_BtnType is PanelButtonType.Turntable or PanelButtonType.Spend;

    /// <summary>Shows the cell if the account has its feature and the grid has room.</summary>
    public void RealyShowButton(bool hasRoom) => Object.Shown = isShowButton && hasRoom;

    bool IsAvailable =>
        m_BtnType switch
        {
            PanelButtonType.FirstGift => Chapter >= OpenFrom.FirstGift && !Shop.IsFirstRechargeTaken,
            PanelButtonType.MonthlyCard => Chapter >= OpenFrom.MonthCards,
            PanelButtonType.Foundation => Chapter >= OpenFrom.Fund,
            PanelButtonType.Invest => Chapter >= OpenFrom.Bank,
            PanelButtonType.NormalGift => Chapter >= OpenFrom.Gifts,
            PanelButtonType.BiggBank => Chapter >= OpenFrom.PiggyBank && !Shop.IsBuyPiggBank(),
            PanelButtonType.Spend => Ranking.IsRunning,
            PanelButtonType.SevenDay => Week.GetRemainTime() > 0,
            PanelButtonType.Task => Chapter >= OpenFrom.Tasks,
            PanelButtonType.Activity => Shop.GetActivitySeconds > 0 && HasEvents,
            PanelButtonType.TimeGift_Eq => TimeGiftCheck(TimeGiftType.NewEquipment),
            PanelButtonType.TimeGift_Lv => TimeGiftCheck(TimeGiftType.RoleLevel),
            PanelButtonType.SurpriseBox => Surprise.IsRunning && HasEvents,
            PanelButtonType.Turntable => Wheel.IsRunning && HasEvents,
            PanelButtonType.Raffle => Raffle.GetNewRaffleRecord().endTime > Clock.Now && HasEvents,
            PanelButtonType.NewDaysGift => Shop.CheckNewDaysGiftEnter() && Chapter >= OpenFrom.NewPlayerPacks,
            _ => true,
        };

    bool TimeGiftCheck(int giftType) =>
        Shop.GetTimeGiftRecord(giftType) is { curGiftId: not 0 } gift && (int)(gift.time - Clock.Now).TotalSeconds > 0;

    /// <summary>Whether this feature lights the red point of the folded grid's toggle, available or not.</summary>
    public bool IsRed =>
        m_BtnType switch
        {
            PanelButtonType.FirstGift => !Shop.IsFirstRechargeTaken,
            PanelButtonType.MonthlyCard => Shop.CheckMonthCardRedPoint(),
            PanelButtonType.Foundation => Shop.CheckFoundationRedPoint(),
            PanelButtonType.NormalGift => Shop.CheckNormalGiftRedPoint(),
            PanelButtonType.BiggBank => Shop.IsCheckPiggBankRedPoint(),
            PanelButtonType.Vip or PanelButtonType.Spend => true,
            PanelButtonType.SevenDay => Week.CheckSevenDayAllStateRedPoint(),
            PanelButtonType.Task => Tasks.CheckTaskRedPoint(),
            PanelButtonType.Activity => Shop.CheckActivityRedPoint() && HasEvents,
            PanelButtonType.SurpriseBox or PanelButtonType.Turntable => HasEvents,
            PanelButtonType.Raffle => Raffle.GetRaffleRecord().getList.Count < Config._RaffleConfig.GetMaxLevel()
                && HasEvents,
            PanelButtonType.NewDaysGift => Shop.CheckNewDaysGiftRedPoint(),
            PanelButtonType.Invest => Chapter >= OpenFrom.Bank && Invest.CheckInvestBankButtonShow(),
            _ => false,
        };
}
