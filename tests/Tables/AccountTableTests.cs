using Tables;

namespace Tests;

/// <summary>Look-ups that do more than find a key. Rows stand as in the files, with | for the tab.</summary>
public class AccountTableTests
{
    static T Read<T>(params string[] rows)
        where T : AbstractConfig, new()
    {
        var table = new T();
        table.resetData(new Sheet(typeof(T).Name, string.Join('\n', rows).Replace('|', '\t')));
        return table;
    }

    [Fact]
    public void Of_two_heroes_with_one_id_the_first_counts_and_of_two_avatars_the_last()
    {
        var heroes = Read<HeroConfig>(
            "1|402|1/2|10/20|302|20/20|0|11|12",
            "2|401|1|10|301|20|7011/7012//|21|22",
            "3|402|1|10|9|1|0|31|32"
        );
        Assert.Equal([402, 401], heroes.GetHeroIdList());
        Assert.Equal(302, heroes.GetInfo(402)!.pieceId);
        Assert.Empty(heroes.GetInfo(402)!.skillList);
        Assert.Equal([7011, 7012], heroes.GetInfo(401)!.skillList);

        var icons = Read<PalyerIconConfig>("601|1|3|4|1", "701|2|3|7|1", "601|1|3|9|1", "702|2|2|9|1");
        Assert.Equal([(601, 9), (701, 7)], icons.GetInfoList(3).Select(row => (row.itemId, row.lockValue)));
        Assert.Equal([701, 702], icons.GetInfoList(Enums.AvatarType.AvatarFrame).Select(row => row.itemId));
    }

    [Theory]
    [InlineData(1010101, 101, 1, 1)]
    [InlineData(1050315, 105, 3, 15)]
    [InlineData(1011005, 101, 10, 5)] // design 10 is not design 1
    public void An_equipment_id_tells_slot_design_and_rung(int id, int slot, int design, int rung)
    {
        var piece = Read<EquipmentConfig>($"1|{id}|4|2|12|2|6004,6012|10|1|-|2|-|-|0|4|1").GetInfo(id)!;
        Assert.Equal((slot, design, rung), ((int)piece.type, piece.bodyIndex, piece.qualityIndex));
        Assert.Equal([6004, 6012], piece.entryList);
    }

    [Theory]
    [InlineData(1010001)]
    [InlineData(10101)]
    public void An_id_without_a_design_is_refused(int id) =>
        Assert.Throws<TableException>(() => Read<EquipmentConfig>($"1|{id}|1|0|12|2|0|10|1|-|2|-|-|0|4|0"));

    [Fact]
    public void Pets_are_found_by_form_colour_and_rung()
    {
        var pets = Read<PetConfig>(
            "1|20107|1|5|0|-|1|45|380|24|301|3|1/1|600",
            "2|20207|2|5|0|-|1|45|380|24|302|3|1/1|600",
            "3|20208|2|5|1|-|1|50|420|27|302|3|1/1|800",
            "4|20299|2|5|0|-|1|45|1|1|302|3|2/2|600"
        );
        Assert.Equal(7, pets.GetInfo(20107)!.qualityIndex);
        Assert.Equal([20107, 20207, 20299], pets.GetInfoList(Enums.PetQuality.Orange, 0));
        Assert.Equal(20299, pets.GetInfo(formId: 2, Enums.PetQuality.Orange, quaLevel: 0)!.petId);
        Assert.Equal([20208], pets.GetInfoListByQualityIndex(8));
    }

    [Theory]
    [InlineData(-3, 1)]
    [InlineData(0, 1)]
    [InlineData(2, 2)]
    [InlineData(9, 3)]
    public void A_numbered_table_answers_beyond_its_ends(int asked, int given)
    {
        Assert.Equal(given, Read<TryEpqtConfig>("1|11|0|0", "2|12|0|0", "3|13|0|0").GetInfo(asked)!.index);
        Assert.Null(Read<TryEpqtConfig>().GetInfo(asked));
    }

    [Fact]
    public void Piggy_banks_fall_back_to_the_first_and_know_their_range()
    {
        var banks = Read<PiggyBankConfig>("405|1|2|3", "402|1|2|3", "410|1|2|3");
        Assert.Equal((402, 410, 405), (banks.MinPayId(), banks.MaxPayId(), banks.GetInfo(403)!.id));

        var none = Read<PiggyBankConfig>();
        Assert.Equal((499, 401, null), (none.MinPayId(), none.MaxPayId(), none.GetInfo(401)));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    [InlineData(0, 5)]
    [InlineData(4, 5)]
    [InlineData(9, 5)]
    public void A_stage_without_idle_earnings_earns_like_the_highest(int stage, int given) =>
        Assert.Equal(
            given,
            Read<OfflineConfig>("1|-|5|0|0|0|0|0|0", "2|-|1|0|0|0|0|0|0", "3|-|3|0|0|0|0|0|0", "4|-|2|0|0|0|0|0|0")
                .GetInfo(stage)!
                .level
        );

    [Fact]
    public void Steps_of_a_fund_are_counted_within_their_round()
    {
        var fund = Read<FoundationConfig>(
            "12|4|1,1|1,1|1,1|2|0|0",
            "10|2|1,1|1,1|1,1|2|0|0",
            "1|9|1,1|1,1|1,1|1|0|0",
            "11|3|1,1|1,1|1,1|2|0|0"
        );
        Assert.Equal([10, 11, 12], fund.GetIdList(2));
        Assert.Equal([12, 10, 11], fund.GetInfoList(2).Select(row => row.index));
        Assert.Equal(
            (10, null, null),
            (
                fund.GetInfo(roundId: 2, indexId: 0)!.index,
                fund.GetInfo(roundId: 2, indexId: 3),
                fund.GetInfo(roundId: 2, indexId: -1)
            )
        );
    }

    [Fact]
    public void Vip_levels_end_at_the_top_but_begin_at_one()
    {
        var levels = Read<VIPLevelConfig>("1|100|1,50/3,2|1101|1,5", "2|300||1102|1,10/8,1");
        Assert.Equal(2, levels.GetInfo(15)!.f_viplv);
        Assert.Null(levels.GetInfo(0));
        Assert.Empty(levels.GetInfo(2)!.f_reward);
        Assert.Equal(
            [(1, 10), (8, 1)],
            levels.GetInfo(2)!.f_privilege.Select(privilege => (privilege.id, privilege.num))
        );
    }

    [Fact]
    public void A_surprise_box_names_chances_only_where_there_are_any()
    {
        var box = Read<SurprisedBoxConfig>("701|1|0|0.99|0|1,10//2,500,25").GetInfo(701)!;
        Assert.Empty(box.surprisedBoxHaveToList);
        Assert.Equal(
            [(1, 10, 0), (2, 500, 25)],
            box.surprisedBoxRandomList.Select(item => (item.id, item.num, item.probability))
        );
    }

    [Fact]
    public void Offers_tasks_and_missions_come_in_their_own_order()
    {
        var gifts = Read<GiftConfig>("1|1|1|1|3|0", "2|1|1|1|1|0", "3|1|2|1|1|0", "4|1|1|1|2|0");
        Assert.Equal([2, 4, 1], gifts.GetInfoList(Enums.GiftType.Permanent, 1).Select(row => row.id));

        var offers = Read<TimeGiftConfig>(
            "11|1|0|-|3|60|0",
            "12|2|0|-|102,4|60|0",
            "13|1|0|-|3|60|0",
            "11|1|0|-|5|60|0"
        );
        Assert.Equal([11, 13, 11], offers.GetInfoList(1).Select(row => row.id));
        Assert.Same(offers.GetInfoList(1), offers.GetInfoList(1));
        Assert.Equal([5], offers.GetInfo(11)!.conditionList);
        Assert.Empty(offers.GetInfoList(4));

        var chains = Read<AchievementConfig>(
            "1|2|3|0|-|9|1,1",
            "2|2|1|0|-|5|1,1",
            "3|4|1|0|-|5|1,1",
            "4|2|2|0|-|7|1,1"
        );
        Assert.Equal([1, 2, 3], chains.GetInfoList(2).Select(row => row.taskIndex));
        Assert.Equal(4, chains.GetTaskIndexNum());

        var days = Read<SevenTaskConfig>(
            "7|1|2|3|1|0|0|-|1|1|9|10",
            "8|1|1|2|1|0|0|-|1|1|9|10",
            "8|1|2|1|1|0|0|-|1|1|9|10",
            "9|1|1|1|1|0|0|-|1|1|9|10"
        );
        Assert.Equal([1, 3], days.GetInfoList(2).Select(row => row.missionId));
        Assert.Equal((2, 1), (days.GetInfo(8)!.day, days.GetInfo(8)!.missionId));
        days.GetInfoList(2).Clear();
        Assert.Equal(2, days.GetInfoList(2).Count);

        var raffle = Read<NewRaffleTaskConfig>(
            "1|1|5|1||0|-",
            "2|1|5|2||0|-",
            "3|1|7|1||0|-",
            "4|2|8|1||0|-",
            "5|1|9|1||0|-"
        );
        Assert.Equal([5, 7, 9], raffle.GetTaskIdList(1));
    }
}
