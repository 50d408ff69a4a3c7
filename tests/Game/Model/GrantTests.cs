using Game;
using Tables;
using static Game.Basics;
using static Game.Holdings;

namespace Tests;

public sealed class GrantTests : ModelTest
{
    [Fact]
    public void Loot_comes_by_weight_and_boxes_in_it_are_opened()
    {
        Config._probabilityConfig = Table<ProbabilityConfig>(
            "1 a 1,10,5/2,10,7/3,0,1",
            "2 b 900,1,1",
            "900 c 901,1,1",
            "901 d 2,5,3",
            "3 e 902,1,1",
            "902 f 902,1,1",
            "4 g 903,1,1",
            "5 h 3,0,1"
        );
        Config._itemConfig = Table<ItemConfig>([
            .. new[] { 1, 2, 3, 900, 901, 902, 903 }.Select(id => $"{id} 0 x 1 {(id < 900 ? 0 : 1)} x x x x 0"),
        ]);
        var items = ProbabilityDropMgr.Instance;

        var drawn = Enumerable
            .Range(0, 10000)
            .Select(_ => items.GetPropItem(1)!)
            .GroupBy(item => (item.itemId, item.number))
            .ToDictionary(kind => kind.Key, kind => kind.Count());
        Assert.Equal([(1, 5), (2, 7)], drawn.Keys.Order());
        Assert.All(drawn.Values, count => Assert.InRange(count, 4800, 5200));

        Assert.Equal(
            (2, 3),
            items.GetPropItemByProbabilityId(2) is [var opened] ? (opened.itemId, opened.number) : default
        );
        foreach (var nothing in (int[])[3, 4, 5, 99])
            Assert.Empty(items.GetPropItemByProbabilityId(nothing));
    }

    public static TheoryData<int, int, Func<int>, int> Changes =>
        new()
        {
            { 1, 20, () => Have(Enums.CurrencyType.Diamond), 120 },
            { 2, -500, () => Have(Enums.CurrencyType.Gold), 0 },
            { 2, int.MaxValue, () => Have(Enums.CurrencyType.Gold), int.MaxValue },
            { 16, 2, () => Have(Enums.CurrencyType.PetBoxKey), 2 },
            { 6, 10, () => PowMgr.Instance.curPow, 40 },
            { 6, -50, () => PowMgr.Instance.curPow, 0 },
            { 7, 35, () => Account.CurRoleExp, 35 },
            { 12, -5, () => Account.GetCurHeroCoin, 0 },
            { 13, 7, () => PetDataMgr.Instance.GetPetPieceNum, 7 },
            { 17, 3, () => RaffleDataMgr.Instance.GetNewRaffleRecord().ticketNum, 3 },
            { 104, -5, () => EquipmentDataMgr.Instance.GetDrawingNumber(104), 0 },
            { 301, -5, () => Account.GetPieceNum(301), -5 },
            { 402, 2, () => Account.GetHeroData(402).gradeLevel * 1000 + Account.GetPieceNum(302), 1020 },
            {
                40101,
                1,
                () => Have(Enums.CurrencyType.Diamond),
                100 + (int)MathF.Round(Config._itemConfig.GetInfo(40101)!.propValue)
            },
            {
                650,
                -1,
                () =>
                    Account.CheckAvatarLocked(Enums.AvatarType.Avatar, 650) && Account.CheckAvatarRedPoint(650) ? 1 : 0,
                1
            },
            { 20102, 2, () => PetDataMgr.Instance.ResidueCellNum(), 28 },
            { 50000, 5, () => Have(Enums.CurrencyType.Diamond), 100 },
        };

    [Theory, MemberData(nameof(Changes))]
    public void Every_item_finds_its_owner(int id, int num, Func<int> count, int expected)
    {
        AppData.Instance.goldNum = 300;
        AppData.Instance.diamondNum = 100;
        PowMgr.Instance.LoadingData(30, 0, 30, 5, 5);
        foreach (var hero in Config._heroConfig.GetHeroIdList())
            Account.GetHeroData(hero);
        var told = 0;
        ProbabilityDropMgr.Instance.OnRefreshPoropItem.Add(() => told++);

        Gain(id, num);

        Assert.Equal((expected, 1), (count(), told));
        Gain(0, 5);
        Assert.Equal(1, told);
    }

    [Fact]
    public void Stamina_comes_back_while_it_is_missing_also_in_a_pause()
    {
        var stamina = PowMgr.Instance;
        var step = Config.GetCommonParam().strengthRecoverTime;
        stamina.LoadingData(30, 0, 30, 5, 5);
        stamina.LoadingData(30, 0, 30, 5, 5);
        Gain(6, 10);
        Assert.True(stamina.expendPow(5, "") && !stamina.IsCountDown);
        Assert.True(stamina.expendPow(10, ""));
        Assert.Equal((25, step), (stamina.curPow, stamina.GetPowNumTime));
        Assert.False(stamina.expendPow(26, ""));

        world.Clock.TimeScale = 0;
        world.Step(step - 1);
        world.Step(2);
        Assert.Equal((26, step), (stamina.curPow, stamina.GetPowNumTime));
        stamina.AddPow(5, false, "");
        Assert.Equal((30, false), (stamina.curPow, stamina.IsCountDown));

        // The server's word starts and stops the countdown.
        stamina.CheckServerPowerInfo(10, 100, 30);
        world.Step(101);
        Assert.Equal(11, stamina.curPow);
        stamina.CheckServerPowerInfo(30, 0, 30);
        world.Step(2 * step);
        Assert.Equal(30, stamina.curPow);
    }
}
