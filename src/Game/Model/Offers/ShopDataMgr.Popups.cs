using Engine;
using Tables;

namespace Game;

// Which offer comes up by itself, after a sign-in or a row of defeats.
public partial class ShopDataMgr
{
    public int Position_OpenGame; // 1 at the first sign-in of a day, 2 at every one
    public int Position_DefeateNum { get; private set; } // so many defeats in a row; 0 for never
    public int Position_Unlocked { get; private set; } // required in the document, but without effect
    public List<int> ModeSort = []; // the offers, the most wanted first
    public List<int> pLimitList { get; private set; } = [5, 5, 5, 5, 5, 5];
    public List<int> popupShowList => Save.popupShowList; // how often each offer may still come
    int continueTimes; // defeats in a row, as the result dialog counts them
    public int M_ContinueTimes
    {
        get => continueTimes;
        set => continueTimes = value;
    }
    public int openPopupTimes; // since the sign-in

    public readonly Signal<int> OnShowPropAction = new(); // the player wants to see that offer

    /// <summary>The <see cref="PopupModeId"/> of the offer to show now, or 0.</summary>
    public int IsCkeckPopupShow()
    {
        var atSignIn = openPopupTimes < 1 && (Position_OpenGame == 2 || Position_OpenGame == 1 && dailyLogInTimes <= 1);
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
            PopupModeId.FirstGift => chapter > 2 && firstRechargeState != RewardTaken,
            PopupModeId.GoldFund => chapter > 4 && !GetFoundationBuyType(FoundationTrackType.Gold, 1),
            PopupModeId.HighMonthCard => chapter > 5 && !GetMonthCardRecord(FixedPayIds.HighMonthCard).isBuyMonthCard,
            PopupModeId.SilverFund => chapter > 4 && !GetFoundationBuyType(FoundationTrackType.Silver, 1),
            PopupModeId.MonthCard => chapter > 5 && !GetMonthCardRecord(FixedPayIds.MonthCard).isBuyMonthCard,
            PopupModeId.Gifts => chapter >= 6,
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
