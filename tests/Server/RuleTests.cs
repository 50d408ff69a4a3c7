/*
 * Plays the game command by command against a server of each test's own and checks its rules for
 * accounts, stamina, runs, shops, equipment, pets, cards and chests. Time is moved by Pass or by
 * setting Time, so days go by without waiting, and what has grown or expired shows in the next
 * reply. Ask is used for steps whose reply is wanted, Send where the returned code is examined.
 * Some expected numbers are read from the server's tables and follow them; others are literals
 * that must be changed along with the rules. Tests that need more than a new account start from
 * TestServer.Veteran.
 */
using System.Text.Json.Nodes;
using Protocol;
using Server;
using Tables;

namespace Tests;

public class RuleTests
{
    /// <summary>
    /// A missing node or key throws, so a changed reply fails the test and does not pass as zero.
    /// </summary>
    static int Number(JsonNode? node, string key) => (int)node![key]!;

    [Fact]
    public void A_new_account_has_what_the_first_guides_need()
    {
        using var server = new TestServer();
        var account = server.Account;
        Assert.Equal(
            (450, 100, 1, 1, 0),
            (
                Number(account, "gold"),
                Number(account, "diamonds"),
                Number(account, "silverKeyCnt"),
                Number(account, "lv"),
                Number(account, "expr")
            )
        );
        // Stamina starts full, and while it is full no countdown runs, hence the 0 seconds.
        Assert.Equal(
            (30, 30, 0),
            (Number(account, "strength"), Number(account, "maxStrength"), Number(account, "strengthSeconds"))
        );
        Assert.Matches(@"^127\.0\.0\.1:\d{4}$", (string)account["socketServer"]!);
        Assert.Equal(401, Number(server.Ask(ServerCommand.GetHeroSkinData), "userHero"));
        // The first chest needs no key and must give exactly this piece, not a random one.
        Assert.Equal(
            1010101,
            Number(
                server.Ask(
                    ServerCommand.OpenChest,
                    new
                    {
                        boxId = 40101,
                        openType = 1,
                        useKey = false,
                    }
                )["items"]![0],
                "id"
            )
        );

        // The gold of the first run pays for three talents.
        server.Ask(
            ServerCommand.Result,
            TestServer.RunReport(1, items: [new(Item.Gold, 500), new(Item.Experience, 100), new(101, 1)])
        );
        // The start gold of 450 and the 500 from the run have to cover all three talents together.
        foreach (var talent in new[] { 1001, 1002, 1003 })
            server.Ask(ServerCommand.UnlockedRoleTalent, new { f_index = talent });
    }

    [Fact]
    public void Stamina_pays_for_runs_and_grows_back()
    {
        using var server = new TestServer();
        server.Win(1);
        // The run took 5 of 30, and the countdown to the next point starts at 360 seconds.
        Assert.Equal((25, 360), Stamina());
        server.Pass(TimeSpan.FromSeconds(400));
        // Of the 400 seconds, 360 gave one point and 40 count towards the next, so 320 are left.
        Assert.Equal((26, 320), Stamina());
        server.Ask(ServerCommand.PowerExchange, new { type = 1 });
        // Type 1 brings 26 up to the maximum of 30, which also stops the countdown; it uses one of
        // the day's five.
        Assert.Equal((30, 0), Stamina());
        Assert.Equal(4, Number(server.SignIn(), "buyStrengthAdCnt"));
        server.Ask(ServerCommand.PowerExchange, new { type = 2 });
        // Type 2 may go beyond the maximum: 30 + 15 = 45. It takes the last diamonds, so the next
        // try fails for want of balance.
        Assert.Equal((45, 0), Stamina());
        Assert.Equal(0, server.Have("diamonds"));
        Assert.Equal(ServerError.Balance, server.Send(ServerCommand.PowerExchange, new { type = 2 }).Code);

        (int, int) Stamina() =>
            server.Ask(ServerCommand.RedPointCheck, new { modules = new[] { 1 } }) is var reply
                ? (Number(reply, "strength"), Number(reply, "strengthSeconds"))
                : default;
    }

    [Fact]
    public void A_run_brings_what_its_stage_holds_and_opens_the_next()
    {
        using var server = new TestServer();
        var gold = (int)server.Account["gold"]!;
        // Stage 0 only announces the run; the goods come with the report for stage 1.
        server.Ask(ServerCommand.Result, TestServer.RunReport(0));
        var report = TestServer.RunReport(1, items: [new(Item.Gold, 1100), new(Item.Experience, 100), new(101, 3)]);
        // One report object is sent each time, so the repeats are the same run and must be
        // answered without paying again.
        for (var i = 0; i < 3; i++)
            server.Ask(ServerCommand.Result, report); // its answers were lost
        // Three reports still make 1100 gold and not 3300, and stamina is charged once: 30 - 5 =
        // 25.
        Assert.Equal(gold + 1100, server.Have("gold"));
        Assert.Equal(25, server.Have("strength"));
        Assert.Equal(2, Number(server.Ask(ServerCommand.RoleChapterData), "maxStage"));
        server.Pass(TimeSpan.FromHours(9)); // the machine slept before the last try
        server.Ask(ServerCommand.Result, report);

        // Each case breaks one rule: a stage beyond maxStage 2, too much gold, too many diamonds,
        // a negative count, and an item that the stage does not hold. All must give Impossible,
        // not just any refusal.
        foreach (
            var (stage, items) in new (int, IdNum[])[]
            {
                (3, []), // not open yet
                (1, [new(Item.Gold, 1_000_000)]),
                (1, [new(Item.Diamonds, 5000)]),
                (1, [new(Item.Gold, -5)]),
                (1, [new(1010107, 1)]),
            }
        )
            Assert.Equal(
                ServerError.Impossible,
                server.Send(ServerCommand.Result, TestServer.RunReport(stage, items: items)).Code
            );
        // Checked last on purpose: it covers the repeat after nine hours as well as the refused
        // reports, none of which may move the balance.
        Assert.Equal(gold + 1100, server.Have("gold"));
    }

    [Fact]
    public void A_run_brings_no_more_than_its_stage_can_last_for()
    {
        using var server = new TestServer();
        // A claimed day does not open the limit in proportion: 3,000,000 in 86,400 seconds would
        // be about 35 a second. The long time itself is no reason to refuse, as the smaller haul
        // below shows.
        var forged = TestServer.RunReport(1, seconds: 86_400, items: [new(2, 3_000_000)]);
        Assert.Equal(ServerError.Impossible, server.Send(ServerCommand.Result, forged).Code);

        // Whoever really took that long keeps what he found.
        server.Ask(ServerCommand.Result, TestServer.RunReport(1, seconds: 86_400, items: [new(2, 20_000)]));
    }

    [Theory, InlineData(1), InlineData(3), InlineData(0)]
    public void The_daily_challenge_pays_three_runs_however_they_are_announced(int startedAs)
    {
        using var server = TestServer.Veteran();
        // The stage of the challenge is asked from the server, since a fixed id could be the wrong
        // one for the day.
        var stage = Number(server.Ask(ServerCommand.GetDailyChallengeData)["stage"], "id");
        // Fights that the veteran has already used today reduce what is left, so the expectation
        // below is 3 - counted: with one used, two more pay.
        var counted = Number(server.Ask(ServerCommand.GetDailyChallengeData), "fightCnt");
        var paid = 0;
        // Six tries are more than the limit, so the surplus ones have to be refused.
        for (var run = 0; run < 6; run++)
        {
            // With 0 no run is announced at all, and the report alone must count the same.
            if (startedAs > 0)
                server.Ask(ServerCommand.Result, TestServer.RunReport(0, fightType: startedAs));
            // The kills differ from run to run, so no report equals an earlier one and gets
            // accepted as its repeat.
            var report = TestServer.RunReport(stage, fightType: 3, kills: 100 + run);
            if (server.Send(ServerCommand.Result, report).Code <= ServerError.Highest)
                paid++;
        }
        Assert.Equal(3 - counted, paid);
    }

    [Fact]
    public void A_day_ends_at_midnight()
    {
        using var server = new TestServer();
        server.Ask(ServerCommand.SignInGetReward);
        server.Ask(ServerCommand.GetDailyTaskAward, new { taskId = 1 });
        server.Ask(ServerCommand.PowerExchange, new { type = 1 });
        var shop = server.Ask(ServerCommand.ShopDailyInfoList);
        // The shop changes at midnight and twelve hours are left, so the test's clock starts at
        // noon.
        Assert.Equal(12 * 3600, Number(shop, "refreshSeconds"));

        // A DateTime without a kind is taken as local time, so the midnight that is tested is that
        // of the machine's time zone.
        server.Time = new(new DateTime(2026, 3, 10, 23, 59, 59));
        Assert.Equal((1, 1), SignInDay());
        Assert.Equal(10, Number(server.Ask(ServerCommand.DailyTaskData), "activeRate"));

        // Two seconds lead from 23:59:59 to 00:00:01. Sign-in moves to day 2, not yet taken, while
        // activity, the stamina count and the shop's goods start afresh.
        server.Pass(TimeSpan.FromSeconds(2));
        Assert.Equal((2, 0), SignInDay());
        Assert.Equal(0, Number(server.Ask(ServerCommand.DailyTaskData), "activeRate"));
        Assert.Equal(5, Number(server.SignIn(), "buyStrengthAdCnt"));
        Assert.NotEqual(
            shop["dailyShopList"]!.ToJsonString(),
            server.Ask(ServerCommand.ShopDailyInfoList)["dailyShopList"]!.ToJsonString()
        );

        server.Pass(TimeSpan.FromDays(5)); // an untaken reward waits
        // The day number follows the rewards taken and not the calendar, so five days without a
        // claim leave it at 2.
        Assert.Equal((2, 0), SignInDay());

        (int, int) SignInDay() =>
            server.Ask(ServerCommand.SignInData) is var reply
                ? (Number(reply, "dayNum"), Number(reply, "state"))
                : default;
    }

    [Theory]
    [InlineData(false, 0, 5)] // an idle box of an hour
    [InlineData(true, 2882, 1)] // 718 s left
    [InlineData(true, 2880, 2)] // 720 s left
    public void Opening_a_box_at_once_costs_by_the_time_left(bool isStarted, int later, int price)
    {
        using var server = TestServer.Veteran();
        string id;
        // The box is random, so stages are played until number 501 comes up: the prices above hold
        // for that one. Each round needs its own start before its result.
        do
        {
            server.Ask(ServerCommand.StartBoxStageFight, new { stageId = 1 });
            var box = server.Ask(
                ServerCommand.ResultBoxStageFight,
                new
                {
                    pass = 1,
                    cnt = 1,
                    stageId = 1,
                }
            )["boxList"]![0]!;
            id = (string)box["boxInsId"]!;
            if (Number(box, "boxId") == 501)
                break;
        } while (true);
        // Op 1 starts the box's hour. Without it no time runs off and the price stays that of the
        // full hour.
        if (isStarted)
            server.Ask(ServerCommand.StageBoxOperate, new { boxInsId = id, op = 1 });
        server.Pass(TimeSpan.FromSeconds(later));
        // Op 3 opens at once and tells the price. The price steps between 718 and 720 seconds:
        // 3600 - 2882 = 718 costs 1, while 3600 - 2880 = 720 costs 2.
        Assert.Equal(
            price,
            Number(server.Ask(ServerCommand.StageBoxOperate, new { boxInsId = id, op = 3 }), "payDiamond")
        );
    }

    // A dead battery: the clock is right only once the network has told it.
    [Fact]
    public void An_account_outlives_a_clock_that_starts_in_1970_every_day()
    {
        using var server = new TestServer();
        var first = server.Time;
        // Each day signs in at 1970 first and then at the true date, so the clock jumps back by
        // decades and forward again forty times. There is no assertion here: the test passes if no
        // sign-in throws.
        for (var day = 0; day < 40; day++)
            foreach (var time in new[] { DateTimeOffset.UnixEpoch, first.AddDays(day) })
            {
                server.Time = time;
                server.SignIn();
            }
    }

    [Fact]
    public void Three_pieces_merge_into_the_first_one_picked()
    {
        using var server = TestServer.Veteran();
        for (var i = 0; i < 3; i++)
            server.Grant(1010101, 1);
        // These ids name single pieces. The kind is in equipmentId, which is the same for all
        // three.
        var ids = server.Ask(ServerCommand.GetEquipmentData)["equipmentList"]!
            .AsArray()
            .Select(piece => Number(piece, "id"))
            .ToArray();
        // Four steps lift the piece from level 1 to 5. It is levelled and worn before the merge,
        // so that losing either would show.
        for (var i = 0; i < 4; i++)
            server.Ask(ServerCommand.Equipment_LevelUpOrDecompose, new { type = 1, id = ids[0] });
        // The piece takes the first of six places; the zeros leave the others empty.
        server.Ask(ServerCommand.Equipment_Wear, new { wearList = new[] { ids[0], 0, 0, 0, 0, 0 } });

        server.Ask(ServerCommand.Equipment_Compose, new { master = ids[0], materials = new[] { ids[1], ids[2] } });
        // Single also proves that both materials are gone. The master keeps its id, level and
        // place, and only its kind rises, from 1010101 to 1010102.
        var piece = server.Ask(ServerCommand.GetEquipmentData)["equipmentList"]!.AsArray().Single();
        Assert.Equal(
            (ids[0], 1010102, 5, true),
            (Number(piece, "id"), Number(piece, "equipmentId"), Number(piece, "lv"), (bool)piece!["isWear"]!)
        );
    }

    [Fact]
    public void A_merge_gives_back_what_the_used_pieces_levels_cost()
    {
        using var server = TestServer.Veteran();
        server.Grant(1010101, 3);
        var ids = server.Ask(ServerCommand.GetEquipmentData)["equipmentList"]!
            .AsArray()
            .Select(piece => Number(piece, "id"))
            .ToArray();
        // The balance is taken before levelling, since the merge has to bring it back to exactly
        // this value.
        var gold = server.Have("gold");
        // A material is levelled here, not the master, because only used pieces give their cost
        // back.
        server.Ask(ServerCommand.Equipment_LevelUpOrDecompose, new { type = 3, id = ids[1] });
        // Without this check the test would also pass if levelling had cost nothing.
        Assert.True(server.Have("gold") < gold);

        server.Ask(ServerCommand.Equipment_Compose, new { master = ids[0], materials = ids[1..] });
        Assert.Equal(gold, server.Have("gold"));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(8, 8)]
    [InlineData(100, 8)]
    public void Idle_earnings_grow_for_eight_hours(int hoursAway, int hoursPaid)
    {
        using var server = new TestServer();
        var gold = server.Have("gold");
        // Nobody signs in or collects in between, so the whole absence is settled by the one
        // OffLineGet.
        server.Pass(TimeSpan.FromHours(hoursAway));
        server.Ask(ServerCommand.OffLineGet);
        // goldEarn is the gain of one hour. After 100 hours the result is still 8 * goldEarn, and
        // the rest is lost.
        Assert.Equal(hoursPaid * server.Server.Tables._offlineConfig.GetInfo(1)!.goldEarn, server.Have("gold") - gold);
    }

    [Fact]
    public void The_high_card_with_its_week_card_and_the_VIP_level_raise_idle_earnings()
    {
        using var server = new TestServer();
        server.Buy(204);
        server.Buy(106);
        var tables = server.Server.Tables;
        // The level is asked only after both purchases, because they are what raises it.
        var vip = tables
            .vipLevelConfig.GetInfo(Number(server.Ask(ServerCommand.GetVipData), "currentLevel"))!
            .f_privilege;
        server.Pass(TimeSpan.FromHours(2));
        var earned = server.Ask(ServerCommand.OffLineGet)["items"]!.AsArray().Select(item => Number(item, "num"));

        var rate = tables._offlineConfig.GetInfo(1)!;
        // Only 204 was bought, but it brings the week card 208 with it, so the bonuses of both
        // cards count.
        var cards = tables
            ._monthConfig.lists.Where(card => card.payId is 204 or 208)
            .Sum(card => card.awardList.Find(one => one.itemId == MonthCardSkillId.IdleBonus)!.number);
        var (gold, experience) = (vip.Find(one => one.id == 1)!.num, vip.Find(one => one.id == 2)!.num);
        // If both bonuses were equal, a server that mixed up gold and experience would go
        // unnoticed.
        Assert.NotEqual(gold, experience);
        // Percentages are added before they are applied, and the division comes last to keep the
        // integer rounding the same. With 50 from cards and 10 from the VIP level, the factor
        // would be 160 and not 165.
        Assert.Equal(
            [2 * rate.goldEarn * (100 + cards + gold) / 100, 2 * rate.expEarn * (100 + cards + experience) / 100],
            earned
        );
    }

    [Fact]
    public void Refined_skills_can_be_taken_back_even_after_a_restart()
    {
        using var server = TestServer.Veteran();
        server.Grant(20111, 1);
        var pet = server.Ask(ServerCommand.GetPetData)["petBagList"]![0]!;
        var before = Skills(pet);
        // The indexes below need all four skills, and two of them must stay unlocked for the
        // refining to change.
        Assert.Equal(4, before.Length);

        // The locked skills are named in reverse order on purpose: they must keep their own places
        // and not the order of the request.
        var refined = server.Ask(
            ServerCommand.PetSkillRefining,
            new { petId = Number(pet, "id"), locked = new[] { before[2], before[0] } }
        );
        Assert.Equal((before[0], before[2]), (Skills(refined)[0], Skills(refined)[2]));
        // Two locked skills cost the list's entry at index 1; the reply carries this price as its
        // second item.
        Assert.Equal(
            server.Server.Tables._commonConfig.GetInfo().rafiningDiamondList[1],
            Number(refined["items"]![1], "num")
        );

        // The restart shows that the skills from before the refining are stored and not just held
        // in memory.
        server.Restart();
        server.Ask(ServerCommand.PetRefliningResetting, new { petId = Number(pet, "id") });
        Assert.Equal(before, Skills(server.Ask(ServerCommand.GetPetData)["petBagList"]![0]!));

        static int[] Skills(JsonNode node) => node["skills"]!.AsArray().Select(skill => (int)skill!).ToArray();
    }

    [Fact]
    public void The_high_month_card_prolongs_the_week_card()
    {
        using var server = new TestServer();
        server.Buy(208);
        server.Pass(TimeSpan.FromDays(4));
        server.SignIn();
        // Of the week card's seven days, four have passed.
        Assert.Equal(3, Number(server.Ask(ServerCommand.MonthCardStatue), "daysWeekCard"));
        server.Buy(204);
        var cards = server.Ask(ServerCommand.MonthCardStatue);
        // The month card adds its 30 days to what is left of the week card, 3 + 30 = 33, and does
        // not replace it.
        Assert.Equal((30, 33), (Number(cards, "daysMonCard2"), Number(cards, "daysWeekCard")));
    }

    [Fact]
    public void A_season_ends_with_a_mail_for_whoever_forgot_to_claim()
    {
        using var server = TestServer.Veteran();
        server.Buy(210);
        // 31 days carry the clock past the season's end without any reward being claimed.
        server.Pass(TimeSpan.FromDays(31));
        var mails = server.Ask(ServerCommand.GetRoleMailList, new { language = "us" })["mails"]!.AsArray();
        // Exactly one letter may exist, so the unclaimed rewards come together and not one mail
        // each.
        var letter = Assert.Single(mails, mail => Number(mail, "mailId") == ServerLists.PassMail);
        var items = letter!["items"]!.AsArray().Select(item => Number(item, "id")).ToList();
        Assert.True(items.Count > 5);
        // Rewards of the same item share one entry, so no id may stand twice in the letter.
        Assert.Distinct(items);
        // The new season begins at level 0; the old one's progress lives on only in the mail.
        Assert.Equal(0, Number(server.Ask(ServerCommand.GetPassData)["userInfo"], "userLevel"));
    }

    [Fact]
    public void The_newest_sign_in_counts()
    {
        using var server = new TestServer();
        // The first session is kept here because SignIn puts the new one in its place. It must be
        // refused afterwards, even for a mere ping.
        var first = server.Session;
        server.SignIn();
        server.Ask(ServerCommand.GetVipData);
        server.Session = first;
        Assert.Equal(ServerError.SessionExpired, server.Send(ServerCommand.UpdatePing).Code);
    }

    [Fact]
    public void A_store_player_finds_the_account_again_on_another_device()
    {
        using var server = new TestServer();
        var password = server.Server.Settings.GuestPassword;
        // These three sign-ins must stay in this order. At first P7 is unknown and no name is
        // given, so it is refused. Then the name finds the account and ties P7 to it. After that
        // P7 is enough without the name.
        Assert.True(SignIn("P7", "None").Code > ServerError.Highest);
        Assert.Equal((string)server.Account["id"]!, (string)SignIn("P7", "tester").Data!["id"]!);
        Assert.Equal((string)server.Account["id"]!, (string)SignIn("P7", "None").Data!["id"]!);

        (int Code, JsonNode? Data) SignIn(string openId, string userName) =>
            server.Send(
                ServerCommand.Game_RegisterNew,
                new
                {
                    channelId = "bindId",
                    channelInfo = new
                    {
                        openId,
                        userName,
                        password,
                        advId = "",
                    },
                    extend = new { },
                }
            );
    }

    [Fact]
    public void Guessing_codes_needs_patience()
    {
        using var server = new TestServer();
        // Ten wrong codes use up the tries, so the next request is refused although its code is
        // valid.
        for (var i = 0; i < 10; i++)
            server.Send(ServerCommand.RedeemCode, new { cdkey = "GUESS" + i });
        Assert.Equal(ServerError.Limit, server.Send(ServerCommand.RedeemCode, new { cdkey = "WELCOME" }).Code);
        server.Pass(TimeSpan.FromSeconds(61));
        // The same code works once the minute is over, so the refused try has not used it up.
        server.Ask(ServerCommand.RedeemCode, new { cdkey = "WELCOME" });
    }

    [Fact]
    public void The_ticket_board_gives_each_prize_as_often_as_it_says()
    {
        using var server = new TestServer();
        server.Grant(Item.Ticket, 2000);
        var (round, draws) = (1, 0);
        while (true)
        {
            var board = server.Ask(ServerCommand.GetNewRaffleData)["item"]!;
            // One draw costs one ticket, so both numbers follow from draws alone; a lost or
            // doubled ticket shows at once.
            Assert.Equal((draws, 2000 - draws), (Number(board, "pickedTimes"), Number(board, "curTicketNum")));
            // round still holds the page from the last pass, so this is true only on a fresh
            // board, where no prize may be counted as given yet.
            if (Number(board, "page") != round)
                Assert.All(board["picked"]!.AsObject(), slot => Assert.Equal(0, (int)slot.Value!));
            // The assignment inside the call moves round on to the current page, so it has to stay
            // behind the comparison above. No prize may be given more often than its row allows.
            foreach (var slot in server.Server.Tables._NewRaffleConfig.GetInfoList(round = Number(board, "page")))
                Assert.InRange(Number(board["picked"], slot.unitIndex.ToString()), 0, slot.number);
            if (Number(board, "finish") == 1)
                break;
            // Fives and single draws take turns: 0, 5, 6, 11, 12 and so on. Both sizes are thus
            // tried at many positions of the board.
            var times = draws % 2 == 0 ? 5 : 1;
            Assert.Equal(
                times,
                server.Ask(ServerCommand.NewRaffleTicketReward, new { times })["items"]!.AsArray().Count
            );
            draws += times;
        }
        // The loop ends as soon as the board reports its finish, which must not happen before the
        // last round.
        Assert.Equal(server.Server.Tables._NewRaffleConfig.GetMaxRoundIndex(), round);
    }

    // The odds that the shop shows are the odds of the draw.
    [Fact]
    public void A_chest_draws_as_it_says_and_keeps_its_guarantee()
    {
        using var server = TestServer.Veteran();
        server.Grant(Item.SilverKey, 3000);
        // Counted across openings and not per opening, because the guarantee has to hold from one
        // chest to the next.
        var sinceBlue = 0;
        var rungs = new int[16];
        for (var i = 0; i < 300; i++)
            foreach (
                var item in server.Ask(
                    ServerCommand.OpenChest,
                    new
                    {
                        boxId = 40101,
                        openType = 4,
                        useKey = true,
                    }
                )["items"]!.AsArray()
            )
            {
                // The last two digits of the id are the rung: 1010103 gives 3.
                var rung = Number(item, "id") % 100;
                rungs[rung]++;
                sinceBlue = rung >= 3 ? 0 : sinceBlue + 1;
                // At most nine pieces in a row may be below rung 3, so the tenth must reach it.
                Assert.True(sinceBlue < 10);
            }
        Assert.Equal(3000, rungs.Sum());
        // Rung 1 should come twice as often as rung 2. The draw is random, so a tenth either way
        // is allowed.
        Assert.InRange(rungs[1] / (double)rungs[2], 1.8, 2.2);
    }

    [Fact]
    public void The_shop_s_diamonds_for_a_video_have_their_wait()
    {
        using var server = new TestServer();
        var tables = server.Server.Tables;
        // The anonymous object takes its field name from the property, so the request carries the
        // row's number as index.
        var goods = new { tables._shopDailyConfig.Rows.Find(row => row.positionId == DailyShopRules.FreeSlot)!.index };
        server.Ask(ServerCommand.ShopDailyInfoList);

        server.Ask(ServerCommand.BuyDailyGoods, goods);
        Assert.Equal(ServerError.Limit, server.Send(ServerCommand.BuyDailyGoods, goods).Code);

        // Exactly the table's waiting time is enough; not one second more is needed.
        server.Pass(TimeSpan.FromSeconds(tables._commonConfig.GetInfo().adDiamondsCd));
        server.Ask(ServerCommand.BuyDailyGoods, goods);
    }

    [Fact]
    public void A_timed_box_gives_pets_as_often_as_its_tip_says()
    {
        using var server = new TestServer();
        var tables = server.Server.Tables;
        var drawn = new int[7];
        const int days = 600;
        for (var day = 0; day < days; day++)
        {
            // The licence is bought again each time its days are used up, so that no day of the
            // 600 goes without a box.
            if (day % PetLicence.Days == 0)
                server.Buy(FixedPayIds.PetLicence);
            var items = server.Ask(ServerCommand.PetPrivilege_Reward)["items"]!.AsArray();
            // The pet is the second item of the daily reward.
            var pet = tables._petConfig.GetInfo(Number(items[1], "id"))!;
            Assert.Equal(0, pet.childQua);
            drawn[(int)pet.quality]++;
            server.Pass(TimeSpan.FromDays(1));
        }

        var shown = tables._petBoxConfig.GetInfo(PetLicence.DailyBox)!.showProbabilyList_Pet;
        // The shown chances are percentages in order of quality, beginning with green. Each may be
        // off by two fifths: a shown 10 allows 6 to 14 percent, which is 36 to 84 pets in 600
        // days.
        foreach (var (place, chance) in shown.Index())
            Assert.InRange(
                100.0 * drawn[(int)Enums.PetQuality.Green + place] / days,
                int.Parse(chance) * .6,
                int.Parse(chance) * 1.4
            );
    }

    [Theory]
    [InlineData(ChestOpenType.FirstFree, false)]
    [InlineData(ChestOpenType.One, true)] // the key to which the guide leads
    [InlineData(ChestOpenType.Ten, false)]
    public void The_first_silver_chest_holds_a_weapon_however_it_is_opened(int openType, bool useKey)
    {
        using var server = new TestServer();
        // The openings without a key may cost diamonds, and there must be enough for all that
        // follow.
        server.Grant(Item.Diamonds, 10_000);
        var weapon = server.Server.Lists.FirstChest;

        Assert.Equal(weapon, Open(openType, useKey));
        // Only the first chest is fixed. Among the next twenty at least one other piece must turn
        // up, or the server would be giving the same weapon for ever.
        Assert.Contains(Enumerable.Range(0, 20), _ => Open(ChestOpenType.One, useKey: false) != weapon);

        int Open(int openType, bool useKey) =>
            Number(
                server.Ask(
                    ServerCommand.OpenChest,
                    new
                    {
                        boxId = ChestBoxId.Silver,
                        openType,
                        useKey,
                    }
                )["items"]![0],
                "id"
            );
    }

    [Fact]
    public void A_hero_unlocked_with_tokens_brings_his_portrait()
    {
        using var server = new TestServer();
        foreach (var hero in server.Server.Tables._heroConfig.Rows.Skip(1))
        {
            // Exactly the price in tokens is granted, so the unlocking has to work without
            // anything to spare.
            server.Grant(hero.pieceId, hero.costNum[0]);
            server.Ask(ServerCommand.HeroUnlocked_Normal, new { hero.heroId });
        }

        var owned = server.Ask(ServerCommand.GetRoleAvatarList)["avatars"]!.AsArray().Select(id => (int)id!);

        // Portrait 601 is there although the first hero was skipped, so a new account already has
        // it. Ids above LastAvatar are in the same list but are not portraits of heroes.
        Assert.Equal([601, 602, 603, 604], owned.Where(id => id <= Item.LastAvatar));
    }

    [Fact]
    public void The_bank_counts_on_after_its_last_payout_but_pays_no_more()
    {
        using var server = TestServer.Veteran();
        server.Ask(ServerCommand.BuyInvestBank_Diamond, new { type = 1, investId = 1 });
        // The day of purchase is day 1, so eight more days lead to day 9.
        for (var day = 2; day <= 9; day++)
        {
            server.Pass(TimeSpan.FromDays(1));
            server.SignIn();
        }

        Assert.Equal(9, Number(server.Ask(ServerCommand.GetInvestBankData)["1"], "totalDays"));
        var claim = new
        {
            days = 9,
            type = 1,
            investId = 1,
        };
        // One claim on day 9 pays everything that is due: six payouts of 50 and a last one of 120,
        // 420 in all. Days 8 and 9 are counted but add nothing.
        Assert.Equal(6 * 50 + 120, Number(server.Ask(ServerCommand.GetInvestBankReward, claim)["items"]![0], "num"));
        Assert.Equal((int)ServerError.NothingToDo, server.Send(ServerCommand.GetInvestBankReward, claim).Code);
    }
}
