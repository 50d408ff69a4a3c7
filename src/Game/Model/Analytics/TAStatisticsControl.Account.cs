using Engine;
using Tables;

namespace Game;

// Start, sign-in, ads, payments, and everything that is gained and spent.
public partial class TAStatisticsControl
{
    /// <summary>Reports a start of the game.</summary>
    public void DoStatistics_OpenApp() => Track("open_app");

    /// <summary>Reports the first start of this installation.</summary>
    public void DoStatistics_FirstActiviate()
    {
        if (service == null)
            return;
        service.TrackFirst("device_activiate", new { device_activate_time = Now });
        UserSet(UserSetType.UserSetOnce, "device_id", Device.Instance.Id);
        UserSet(UserSetType.UserSetOnce, "open_id", Save.roleID);
        UserSet(UserSetType.UserSetOnce, "first_login_time", Now);
        UserSet(UserSetType.UserSetOnce, "register_time", Now);
        UserSet(UserSetType.UserSet, "max_chapter_id", 1);
    }

    /// <summary>Reports the first sign-in on this device, with the account's number.</summary>
    public void DoStatistics_Register(string id) =>
        Track("openid_register", new { register_time = Now, register_id = id });

    /// <summary>Reports a step of the very first start.</summary>
    public void DoStatistics_FirstStage(string id) => Track("open_stage", new { open_stage_id = id });

    /// <summary>Reports that the player is back. The second value is the seconds that he was away.</summary>
    public void DoStatistics_LogIn(DateTime last_out_time, int online_time) =>
        Track("login", new { last_out_time = Common.TimeFormatConversion(last_out_time), out_duration = online_time });

    /// <summary>
    /// Reports that the player leaves: after how many seconds, from which screen, and whether for a video.
    /// </summary>
    public void DoStatistics_LogOut(int online_time, string sceneId, string isAd) =>
        Track(
            "logout",
            new
            {
                online_time,
                logout_scene = sceneId,
                is_ad = isAd,
            }
        );

    /// <summary>Reports the download of a bundle: its version, the seconds it took, the result and its name.</summary>
    public void DoStatistics_HotUpdate(
        string hot_version,
        int hot_water_time,
        string hot_water_result,
        string hot_water_name
    ) =>
        Track(
            "hot_water",
            new
            {
                hot_version,
                hot_water_time,
                hot_water_result,
                hot_water_name,
            }
        );

    /// <summary>Reports the seconds from the start to the main scene.</summary>
    public void DoStatistics_EnterGame(int into_usetime) => Track("into_game", new { into_usetime });

    /// <summary>Reports that a payment was consumed in the store.</summary>
    public void DoStatistics_GoogleCheck(string google_order_id) => Track("order_Writeoff", new { google_order_id });

    /// <summary>Reports an error code with which the server refused a command.</summary>
    public void DoStatistics_ErrorCode(string error_id) => Track("error_appear", new { error_id });

    /// <summary>Reports that a feature was introduced to the player.</summary>
    public void DoStatistics_OpenSystem(string system_name, DateTime open_time) =>
        Track("open_system", new { system_name, open_time = Common.TimeFormatConversion(open_time) });

    /// <summary>Reports a finished guide: "Normal" for an introduction, "Force" for a forced step.</summary>
    public void DoStatistics_OverGuideStep(string guide_step, int guide_id) =>
        Track("guide_completed", new { guide_step, guide_id });

    /// <summary>Reports a press on the entry to a feature.</summary>
    public void DoStatistics_WindowOrButtonClick(string panel_id) => Track("common_panel_show", new { panel_id });

    /// <summary>Reports that an offer came up.</summary>
    public void DoStatistics_WindowShow(string panel_id) => Track("panel_open", new { panel_id });

    /// <summary>Reports that a video is on offer.</summary>
    public void DoStatistics_ADShow(string ad_id, string ad_positon) =>
        Track("advertisement_request", new { ad_id, ad_positon });

    /// <summary>Reports that the player asked for a video.</summary>
    public void DoStatistics_ADClick(string ad_id, string ad_positon, DateTime time) =>
        Ad("advertisment_click", ad_id, ad_positon, time);

    /// <summary>Reports that a video came on the screen.</summary>
    public void DoStatistics_ADPlayShow(string ad_id, string ad_positon, DateTime time) =>
        Ad("advertisment_show", ad_id, ad_positon, time);

    /// <summary>Reports that a video was watched to its end.</summary>
    public void DoStatistics_ADFinish(string ad_id, string ad_positon, DateTime time) =>
        Ad("advertisment_end", ad_id, ad_positon, time);

    void Ad(string eventName, string ad_id, string ad_positon, DateTime time) =>
        Track(
            eventName,
            new
            {
                ad_id,
                ad_positon,
                ad_id_date = Common.TimeFormatConversion(time) + "/" + ad_id,
            }
        );

    /// <summary>Reports that a purchase was ordered. The amount is in dollars.</summary>
    public void DoStatistics_OrderStart(
        string order_id,
        string currency_type,
        float pay_amount,
        int payment_id,
        bool is_first_pay,
        string pay_method
    ) =>
        Track(
            "order_init",
            new
            {
                order_id,
                currency_type,
                pay_amount,
                payment_id,
                is_first_pay,
                pay_method,
            }
        );

    /// <summary>Reports that a purchase was paid in the store.</summary>
    public void DoStatistics_OrderPaySuccess(
        string order_id,
        string currency_type,
        float pay_amount,
        int payment_id,
        bool is_first_pay,
        string pay_method,
        string google_order_id
    ) =>
        PaidOrder(
            "pay_success",
            order_id,
            currency_type,
            pay_amount,
            payment_id,
            is_first_pay,
            pay_method,
            google_order_id
        );

    /// <summary>Reports that a purchase was delivered.</summary>
    public void DoStatistics_OrderSuccess(
        string order_id,
        string currency_type,
        float pay_amount,
        int payment_id,
        bool is_first_pay,
        string pay_method,
        string google_order_id
    ) =>
        PaidOrder(
            "payment",
            order_id,
            currency_type,
            pay_amount,
            payment_id,
            is_first_pay,
            pay_method,
            google_order_id
        );

    void PaidOrder(
        string eventName,
        string order_id,
        string currency_type,
        float pay_amount,
        int payment_id,
        bool is_first_pay,
        string pay_method,
        string google_order_id
    ) =>
        Track(
            eventName,
            new
            {
                order_id,
                currency_type,
                pay_amount,
                payment_id,
                is_first_pay,
                pay_method,
                google_order_id,
            }
        );

    /// <summary>Reports that a purchase failed or was left in the store.</summary>
    public void DoStatistics_OrderFail(
        string order_id,
        string currency_type,
        float pay_amount,
        int payment_id,
        bool is_first_pay,
        string pay_method,
        string fail_reason
    ) =>
        Track(
            "payment_fail",
            new
            {
                order_id,
                currency_type,
                pay_amount,
                payment_id,
                is_first_pay,
                pay_method,
                fail_reason,
            }
        );

    public void DoStatistics_FirstGiftActive() => Track("firstgift_activate");

    /// <summary>Reports that a day of the first gift was claimed.</summary>
    public void DoStatistics_FirstGiftReceive(string firstgift_id) => Track("firstgift_receive", new { firstgift_id });

    /// <summary>Reports a bought card, and on which screen it was bought.</summary>
    public void DoStatistics_MonthCardActive(string monthpass_id, string monthpass_scene) =>
        Track("monthpass_activate", new { monthpass_id, monthpass_scene });

    /// <summary>Reports a bought track of the fund.</summary>
    public void DoStatistics_FoundationActive(string pass_id) => Track("foundation_activate", new { pass_id });

    /// <summary>Reports that a gift of the day, week or month was taken.</summary>
    public void DoStatistics_BuyNormalGift(string giftId) => Track("gift_buy", new { gift_id = giftId });

    /// <summary>Reports a claimed reward for days with a purchase.</summary>
    public void DoStatistics_NormalGiftRecordAward(string gift_stage) => Track("gift_reward", new { gift_stage });

    /// <summary>Reports that the piggy bank has become full.</summary>
    public void DoStatistics_PiggyBankFull(string piggybank_id) => Track("piggybank_get", new { piggybank_id });

    /// <summary>Reports a bought piggy bank.</summary>
    public void DoStatistics_BuyPiggyBank(string piggybank_id) => Track("piggybank_buy", new { piggybank_id });

    /// <summary>Reports a new VIP level.</summary>
    public void DoStatistics_VipLevelUp(string vip_lv_new) => Track("vip_up", new { vip_lv_new });

    /// <summary>Reports a press on a VIP level's reward ("1") or pack ("2").</summary>
    public void DoStatistics_VipRewardGet(string vip_lv, string vip_reward_type) =>
        Track("vip_reward", new { vip_lv, vip_reward_type });

    /// <summary>Reports that the player went from a VIP page to the shop.</summary>
    public void DoStatistics_VipGoPay(string vip_lv_panel) => Track("vip_tobuy_click", new { vip_lv_panel });

    /// <summary>
    /// Reports a signed change of gold or diamonds, the balance after it and its cause. Other currencies send nothing.
    /// </summary>
    public void DoStatistics_CurrencyChange(Enums.CurrencyType type, int change_val, int new_val, string scene_id)
    {
        if (type is Enums.CurrencyType.Gold)
            DoStatistics_CurrencyChange("gold_change", change_val, new_val, scene_id);
        else if (type is Enums.CurrencyType.Diamond)
            DoStatistics_CurrencyChange("diamond_change", change_val, new_val, scene_id);
    }

    /// <summary>Reports a signed change of any balance under that event's name.</summary>
    public void DoStatistics_CurrencyChange(string eventName, int change_val, int new_val, string scene_id) =>
        Track(
            eventName,
            new
            {
                change_val,
                new_val,
                scene_id,
            }
        );

    /// <summary>Reports a change of stamina, the stamina after it and its cause.</summary>
    public void DoStatistics_PowChange(int change_val, int new_val, string scene_id) =>
        DoStatistics_CurrencyChange("strength_change", change_val, new_val, scene_id);

    /// <summary>Reports a change of the account's experience.</summary>
    public void DoStatistics_RoleExpChange(int change_val, int new_val, string scene_id) =>
        DoStatistics_CurrencyChange("exp_change", change_val, new_val, scene_id);

    /// <summary>Reports a change of pet essence.</summary>
    public void DoStatistics_PetPieceChange(int change_val, int new_val, string scene_id) =>
        DoStatistics_CurrencyChange("essence_change", change_val, new_val, scene_id);

    /// <summary>Reports a change of one slot's blueprints.</summary>
    public void DoStatistics_CouponChange(string scroll_id, int change_val, int new_val, string scene_id) =>
        Track(
            "scroll_change",
            new
            {
                scroll_id,
                change_val,
                new_val,
                scene_id,
            }
        );

    /// <summary>Reports a change of one kind of keys.</summary>
    public void DoStatistics_BoxKeyChange(string key_id, int change_val, int new_val, string scene_id) =>
        Track(
            "boxkey_change",
            new
            {
                key_id,
                change_val,
                new_val,
                scene_id,
            }
        );

    /// <summary>Reports the account's new level and the seconds since the one before.</summary>
    public void DoStatistics_RoleLevelUp(int level_up_time, int level_up_new) =>
        Track("level_up", new { level_up_time, level_up_new });
}
