using Engine;
using static Tables.Enums;

namespace Game;

// What a red point of the main window can stand for.
public enum RedPoint
{
    Mail,
    MonthCard,
    Shop,
    SevenDay,
    Foundation,
    FirstGift,
    OffLine,
    Equipment,
    Talent,
    NormalGift,
    Task,
    SignIn,
    PiggBank,
    ActivityGift,
    Directory,
    Turntable,
    SurpriseBox,
    Spend,
    Vip,
    Raffle,
    SpecialMode,
    Pet,
    Invest,
    Pass,
    RoleIcon,
    BoxStage,
}

// Shows its child while there is something to take or to do.
public sealed class UIRedPoint : Component
{
    public RedPoint feature;

    protected override void Enabled()
    {
        Hear(MainWindow.RedPoints, Refresh);
        Refresh();
    }

    public void Refresh()
    {
        var isOn = IsOn(feature);
        foreach (var child in Object.Children)
            child.Shown = isOn;
    }

    public static bool IsOn(RedPoint feature)
    {
        var shop = Shop;
        var player = Account;
        var box = Boxes;
        return feature switch
        {
            RedPoint.Mail => Mailbox.CheckMailRedPoint(),
            RedPoint.MonthCard => shop.CheckMonthCardRedPoint(),
            RedPoint.Shop => shop.CheckShopPanelRedPoint() || HasKey(),
            RedPoint.SevenDay => Week.CheckSevenDayAllStateRedPoint(),
            RedPoint.Foundation => shop.CheckFoundationRedPoint(),
            RedPoint.FirstGift => shop.GetFirstRechargeState < 2,
            RedPoint.OffLine => Idle.CheckOffLineRedPoint(),
            RedPoint.Equipment => Bag.IsCheckRedPoint(),
            RedPoint.Talent => player.CheckTalentPanelRedPoint(),
            RedPoint.NormalGift => shop.CheckNormalGiftRedPoint(),
            RedPoint.Task => Tasks.CheckTaskRedPoint(),
            RedPoint.SignIn => Tasks.IsCheckTodaySignable(),
            RedPoint.PiggBank => shop.IsCheckPiggBankRedPoint(),
            RedPoint.ActivityGift => shop.IsCheckActivityGiftShow()
                || shop.IsActivityTaskRedPoint()
                || shop.IsActivityExchangeRedPoint(),
            RedPoint.Directory => IsOn(RedPoint.Mail) || IsOn(RedPoint.SignIn),
            RedPoint.Turntable => Wheel.IsCheckRedPoint(),
            RedPoint.SurpriseBox => Surprise.IsCheckRedPoint(),
            RedPoint.Spend => Ranking.IsCheckRedPoint(),
            RedPoint.Vip => Vip.IsCheckRedPoint(),
            RedPoint.Raffle => Raffle.CheckRaffleRedPoint(),
            RedPoint.SpecialMode => player.IsCheckChallengeRedPoint() || player.IsDailyChallengeRedPoint(),
            RedPoint.Pet => Pets.CheckPetRedPoint(),
            RedPoint.Invest => Invest.CheckInvestBankButtonShow(),
            RedPoint.Pass => Pass.CheckPassRedPoint(),
            RedPoint.RoleIcon => player.CheckAvatarRedPoint(),
            _ => box.CheckBoxStageStarReward() || box.IsCheckBoxRedPoint(),
        };
    }

    static bool HasKey()
    {
        foreach (
            var key in (ReadOnlySpan<CurrencyType>)
                [CurrencyType.WhiteKey, CurrencyType.YellowKey, CurrencyType.SBoxKey, CurrencyType.PetBoxKey]
        )
            if (Currencies.GetCurrencyByType(key) > 0)
                return true;
        return false;
    }
}
