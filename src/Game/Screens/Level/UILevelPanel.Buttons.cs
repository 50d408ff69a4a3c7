using static Tables.Enums;

namespace Game;

// What the buttons of the level page open.
public sealed partial class UILevelPanel
{
    static void Show(UIDlgId id, string name, Params? param = null)
    {
        Screens.ShowDlg(id, param);
        Click(name);
    }

    static void Click(string name) => Analytics.DoStatistics_WindowOrButtonClick(name);

    public void Btn_OnOfflineClick() => Show(UIDlgId.Offline, "OffLine");

    public void Btn_OnSignInClick() => Show(UIDlgId.SignIn, "SignIn");

    public void Btn_OnMailClick() => Show(UIDlgId.Mail, "Mail");

    public void Btn_OnFirstGiftClick() => Show(UIDlgId.FirstGift, "FirstGift");

    public void Btn_OnPiggBankClick() => Show(UIDlgId.PiggBank, "PiggBank", Params.Factory.Create(true));

    public void Btn_OnActivityGiftClick() => Show(UIDlgId.ActivityGift, "ActivityGift");

    public void Btn_OnOpenNewDaysGiftClick() => Show(UIDlgId.NewDaysGift, "NewDaysGift");

    public void Btn_OnOpenInvestBankClick() => Show(UIDlgId.InvestBank, "InvestBank");

    public void Btn_OnPassClick() => Show(UIDlgId.LoopPass, "Pass");

    public void Btn_OnOpenRaffleDlgClick() => Screens.ShowDlg(UIDlgId.NewRaffle);

    public void Btn_OnDailyRaffleClick() => Screens.ShowDlg(UIDlgId.Raffle);

    public void Btn_OnBtnVipClick() => Screens.ShowDlg(UIDlgId.VipDlg);

    public void Btn_OnSettingClick()
    {
        Screens.ShowTip(UITipId.Setting);
        Click("Setting");
    }

    public void Btn_OnMothlyCardClick()
    {
        monthCardPanelGo.Show();
        Click("MonthlyCard");
    }

    public void Btn_OnFoundationClick()
    {
        foundationPanelGo.Show();
        Click("Foundation");
    }

    public void Btn_OnNormalGiftClick()
    {
        normalGiftPanelGo.Show();
        Click("NormalGift");
    }

    public void Btn_OnSevenDayClick()
    {
        Send.SevenDayData(
            this,
            reply =>
            {
                Week.LoadingData_Server(reply);
                if (Week.GetRemainTime() > 0)
                    Screens.ShowDlg(UIDlgId.SevenDay);
            }
        );
        Click("SevenDay");
    }

    public void Btn_OnTaskClick()
    {
        Send.DailyTaskData(
            this,
            reply =>
            {
                Tasks.LoadingDailyTaskData(reply);
                Screens.ShowDlg(UIDlgId.Task);
            }
        );
        Send.AchievementData(this, Tasks.LoadingAchievemtData);
        Click("Task");
    }

    public void Btn_OnSurpriseBoxClick() => AskSurpriseBox(() => Screens.ShowDlg(UIDlgId.SurpriseBoxDlg));

    public void Btn_OnTurntableClick() => AskTurntable(() => Screens.ShowDlg(UIDlgId.LuckyTurntableDlg));

    public void Btn_OnBtnSpendClick() => AskSpend(() => Screens.ShowDlg(UIDlgId.PaidLeaderboardDlg));

    // The special modes and the box stages take the chapters' place; the battle tab leads back.
    public void Btn_OnSelelctPanelTypeClick(int type) => LevelPanelActive((LevelPanelType)type);
}
