using Engine;
using Protocol;
using Tables;

namespace Game;

// Which offer comes up by itself, after a sign-in or a row of defeats.
public partial class ShopDataMgr
{
    // The values of Position_OpenGame: at which sign-ins an offer comes up.
    const int AtFirstSignIn = 1,
        AtEverySignIn = 2;

    public int Position_OpenGame { get; private set; }
    public int Position_DefeateNum { get; private set; } // so many defeats in a row; 0 for never
    public int Position_Unlocked { get; private set; } // required in the document, but without effect
    public List<int> ModeSort { get; private set; } = []; // the offers, the most wanted first
    public List<int> pLimitList { get; private set; } = [5, 5, 5, 5, 5, 5];
    public List<int> popupShowList => Save.popupShowList; // how often each offer may still come
    int continueTimes; // defeats in a row, as the result dialog counts them

    /// <summary>The defeats in a row since the last advert. The result dialog counts them.</summary>
    public int M_ContinueTimes
    {
        get => continueTimes;
        set => continueTimes = value;
    }
    public int openPopupTimes { get; private set; } // since the sign-in

    /// <summary>Tells the <see cref="PopupModeId"/> of an advert whose offer the player wants to see.</summary>
    public readonly Signal<int> OnShowPropAction = new();

    /// <summary>The <see cref="PopupModeId"/> of the offer to show now, or 0.</summary>
    public int IsCkeckPopupShow()
    {
        var atSignIn =
            openPopupTimes < 1
            && (Position_OpenGame == AtEverySignIn || Position_OpenGame == AtFirstSignIn && dailyLogInTimes <= 1);
        var afterDefeats = Position_DefeateNum >= 1 && continueTimes >= Position_DefeateNum;
        if (!atSignIn && !afterDefeats)
            return 0;
        var mode = CalculatePopupId();
        openPopupTimes++;
        continueTimes = 0;
        return mode;
    }

    int CalculatePopupId()
    {
        foreach (var mode in ModeSort)
            if (IsCheckPopupCanBeShow(mode) && IsWanted(mode))
            {
                UpdatePopupShowTimes(mode);
                return mode;
            }
        ClearPopupShowTimes();
        return 0;
    }

    bool IsWanted(int mode)
    {
        var chapter = Account.CurChapterId;
        return mode switch
        {
            PopupModeId.FirstGift => chapter >= OpenFrom.FirstGiftPopup && firstRechargeState != ClaimState.Claimed,
            PopupModeId.GoldFund => chapter >= OpenFrom.Fund && !GetFoundationBuyType(FoundationTrackType.Gold, 1),
            PopupModeId.HighMonthCard => chapter >= OpenFrom.MonthCardPopup
                && !GetMonthCardRecord(FixedPayIds.HighMonthCard).isBuyMonthCard,
            PopupModeId.SilverFund => chapter >= OpenFrom.Fund && !GetFoundationBuyType(FoundationTrackType.Silver, 1),
            PopupModeId.MonthCard => chapter >= OpenFrom.MonthCardPopup
                && !GetMonthCardRecord(FixedPayIds.MonthCard).isBuyMonthCard,
            PopupModeId.Gifts => chapter >= OpenFrom.Gifts,
            _ => false,
        };
    }

    public bool IsCheckPopupCanBeShow(int index) =>
        index >= 1 && index <= popupShowList.Count && popupShowList[index - 1] > 0;

    public void UpdatePopupShowTimes(int index)
    {
        if (index >= 1 && index <= popupShowList.Count)
            popupShowList[index - 1]--;
        Save.SaveData();
    }

    public void ClearPopupShowTimes()
    {
        Save.popupShowList = [.. pLimitList];
        Save.SaveData();
    }
}
