using Engine;
using Tables;

namespace Game;

// Start, sign-in, ads, payments, and everything that is gained and spent.
public partial class TAStatisticsControl
{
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

    public void DoStatistics_Register(string id) =>
        Track("openid_register", new { register_time = Now, register_id = id });

    public void DoStatistics_FirstStage(string id) => Track("open_stage", new { open_stage_id = id });

    public void DoStatistics_LogIn(DateTime last_out_time, int online_time) =>
        Track("login", new { last_out_time = Common.TimeFormatConversion(last_out_time), out_duration = online_time });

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

    public void DoStatistics_EnterGame(int into_usetime) => Track("into_game", new { into_usetime });

    public void DoStatistics_GoogleCheck(string google_order_id) => Track("order_Writeoff", new { google_order_id });

    public void DoStatistics_ErrorCode(string error_id) => Track("error_appear", new { error_id });

    public void DoStatistics_OpenSystem(string system_name, DateTime open_time) =>
        Track("open_system", new { system_name, open_time = Common.TimeFormatConversion(open_time) });

    public void DoStatistics_OverGuideStep(string guide_step, int guide_id) =>
        Track("guide_completed", new { guide_step, guide_id });

    public void DoStatistics_WindowOrButtonClick(string panel_id) => Track("common_panel_show", new { panel_id });

    public void DoStatistics_WindowShow(string panel_id) => Track("panel_open", new { panel_id });

    /// <summary>
    /// Reports that an ad was offered. The next three report it asked for, shown and watched to its end.
    /// </summary>
    public void DoStatistics_ADShow(string ad_id, string ad_positon) =>
        Track("advertisement_request", new { ad_id, ad_positon });

    public void DoStatistics_ADClick(string ad_id, string ad_positon, DateTime time) =>
        Ad("advertisment_click", ad_id, ad_positon, time);

    public void DoStatistics_ADPlayShow(string ad_id, string ad_positon, DateTime time) =>
        Ad("advertisment_show", ad_id, ad_positon, time);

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

    /// <summary>Reports that a purchase was ordered. The next three report it paid, delivered and failed.</summary>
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

    public void DoStatistics_FirstGiftReceive(string firstgift_id) => Track("firstgift_receive", new { firstgift_id });

    public void DoStatistics_MonthCardActive(string monthpass_id, string monthpass_scene) =>
        Track("monthpass_activate", new { monthpass_id, monthpass_scene });

    public void DoStatistics_FoundationActive(string pass_id) => Track("foundation_activate", new { pass_id });

    public void DoStatistics_BuyNormalGift(string giftId) => Track("gift_buy", new { gift_id = giftId });

    public void DoStatistics_NormalGiftRecordAward(string gift_stage) => Track("gift_reward", new { gift_stage });

    public void DoStatistics_PiggyBankFull(string piggybank_id) => Track("piggybank_get", new { piggybank_id });

    public void DoStatistics_BuyPiggyBank(string piggybank_id) => Track("piggybank_buy", new { piggybank_id });

    public void DoStatistics_VipLevelUp(string vip_lv_new) => Track("vip_up", new { vip_lv_new });

    public void DoStatistics_VipRewardGet(string vip_lv, string vip_reward_type) =>
        Track("vip_reward", new { vip_lv, vip_reward_type });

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

    public void DoStatistics_PowChange(int change_val, int new_val, string scene_id) =>
        DoStatistics_CurrencyChange("strength_change", change_val, new_val, scene_id);

    public void DoStatistics_RoleExpChange(int change_val, int new_val, string scene_id) =>
        DoStatistics_CurrencyChange("exp_change", change_val, new_val, scene_id);

    public void DoStatistics_PetPieceChange(int change_val, int new_val, string scene_id) =>
        DoStatistics_CurrencyChange("essence_change", change_val, new_val, scene_id);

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

    public void DoStatistics_RoleLevelUp(int level_up_time, int level_up_new) =>
        Track("level_up", new { level_up_time, level_up_new });
}
