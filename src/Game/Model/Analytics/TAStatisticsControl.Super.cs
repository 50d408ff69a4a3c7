using Engine;
using Tables;

namespace Game;

// What every event carries. The models call this after each change of one of these values.
public partial class TAStatisticsControl
{
    public void SetSuperProperties()
    {
        if (service == null)
            return;
        var player = Account;
        var shop = Shop;
        var pets = Pets;
        var gear = Bag;
        var save = Save;
        service.SetSuperProperties(
            new
            {
                client_version = Device.Instance.Version,
                platform = "None",
                hot_water_version = save.assetVersionId,
                open_id = player.GetRoleId,
                level = player.CurRoleLevel,
                exp = player.CurRoleExp,
                power = player.GetPlayerPower(),
                hp = player.GetPlayerHp(),
                firstgift = shop.GetFirstRechargeState.ToString(),
                monthpass = shop.GetMonthCardState(),
                foundation = shop.GetFoundationState(),
                max_chapter_id = player.CurChapterId,
                diamond = Currencies.GetCurrencyByType(Enums.CurrencyType.Diamond),
                gold = Currencies.GetCurrencyByType(Enums.CurrencyType.Gold),
                total_pay_amount = shop.GetPayAddUp(),
                total_pay_num = shop.GetPayNumber(),
                total_ad_num = shop.GetVideoNumber(),
                stamina_now = Stamina.curPow,
                max_equipment = gear.GetMaxEquipmentQualityLevel(false).ToString(),
                lv_equipment = gear.GetMaxEquipmentLevel(false).ToString(),
                total_talent = player.GetTotalTalentNumber().ToString(),
                senior_talent = player.GetHeighTalentNumber().ToString(),
                gift_num = save.buyNormalGiftTimes,
                fight_num = save.normalChapterFightTimes,
                fail_num = save.normalChapterDefeateTimes,
                channel_id = Build.m_ChannelType.ToString(),
                pet_lv = pets.GetMaxPetInfo(1),
                pet_max = pets.GetMaxPetInfo(2),
                tree_lv = pets.GetExpTreeRecord().lv,
                essence = pets.GetPetPieceNum,
                total_essence = pets.GetTotalPetPieceNum,
                hero_lv = player.GetMaxHeroLevel(),
            }
        );
    }
}
