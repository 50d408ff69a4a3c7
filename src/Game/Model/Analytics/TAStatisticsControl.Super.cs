using Engine;
using Tables;

namespace Game;

// What every event carries. The models call this after each change of one of these values.
public partial class TAStatisticsControl
{
    /// <summary>Hands analytics the present figures of the account, which every later event carries.</summary>
    public void SetSuperProperties()
    {
        if (service == null)
            return;
        service.SetSuperProperties(
            new
            {
                client_version = Device.Instance.Version,
                platform = "None",
                hot_water_version = Save.assetVersionId,
                open_id = Account.GetRoleId,
                level = Account.CurRoleLevel,
                exp = Account.CurRoleExp,
                power = Account.GetPlayerPower(),
                hp = Account.GetPlayerHp(),
                firstgift = Shop.GetFirstRechargeState.ToString(),
                monthpass = Shop.GetMonthCardState(),
                foundation = Shop.GetFoundationState(),
                max_chapter_id = Account.CurChapterId,
                diamond = Currencies.GetCurrencyByType(Enums.CurrencyType.Diamond),
                gold = Currencies.GetCurrencyByType(Enums.CurrencyType.Gold),
                total_pay_amount = Shop.GetPayAddUp(),
                total_pay_num = Shop.GetPayNumber(),
                total_ad_num = Shop.GetVideoNumber(),
                stamina_now = Stamina.curPow,
                max_equipment = Bag.GetMaxEquipmentQualityLevel(false).ToString(),
                lv_equipment = Bag.GetMaxEquipmentLevel(false).ToString(),
                total_talent = Account.GetTotalTalentNumber().ToString(),
                senior_talent = Account.GetHeighTalentNumber().ToString(),
                gift_num = Save.buyNormalGiftTimes,
                fight_num = Save.normalChapterFightTimes,
                fail_num = Save.normalChapterDefeateTimes,
                channel_id = Build.m_ChannelType.ToString(),
                pet_lv = Pets.GetMaxPetInfo(PetDataMgr.ByLevel),
                pet_max = Pets.GetMaxPetInfo(PetDataMgr.ByQuality),
                tree_lv = Pets.GetExpTreeRecord().lv,
                essence = Pets.GetPetPieceNum,
                total_essence = Pets.GetTotalPetPieceNum,
                hero_lv = Account.GetMaxHeroLevel(),
            }
        );
    }
}
