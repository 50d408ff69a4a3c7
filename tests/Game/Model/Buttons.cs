/*
 * Holds a table of named presses, each of which sends one or more account commands with random
 * arguments and repeats on the device's models what the server accepted. Arguments come from Any
 * and the current models; Claim, Pay and Buy cover the common shapes of gaining items, spending
 * them and paying money. These go through AccountGame, whose Do and Report run the booking only
 * after acceptance. A press returns false when it is refused or not worth sending. Since server
 * and device book separately, an entry must book just what its command does, or the two accounts
 * drift apart.
 */
using Engine;
using Game;
using Tables;

namespace Tests;

// Every button of the game that changes the account, as its screen books it. Each press tries whatever may be possible now;
// the server says whether it is.
public sealed class Buttons(AccountGame game)
{
    /// <summary>
    /// The fixed seed makes a run repeatable: the same presses in the same order draw the same
    /// arguments. Adding or removing a draw in one entry shifts the draws of all presses after it.
    /// </summary>
    readonly Random random = new(5);
    /// <summary>
    /// Taken once, at construction. AccountGame.Restart creates a new screen, so a Buttons made
    /// before it still holds the old one.
    /// </summary>
    readonly Component host = game.Host;

    static ServerSystem Send => ServerSystem.Instance;
    static ProbabilityDropMgr Items => ProbabilityDropMgr.Instance;
    static ConfigAssetsMgr Config => ConfigAssetsMgr.Instance;
    static CommonInfo Settings => Config.GetCommonParam();
    static PlayerDataMgr Player => PlayerDataMgr.Instance;
    static EquipmentDataMgr Gear => EquipmentDataMgr.Instance;
    static PetDataMgr Pets => PetDataMgr.Instance;
    static BoxStageDataMgr Boxes => BoxStageDataMgr.Instance;
    static ShopDataMgr Shop => ShopDataMgr.Instance;
    static SevenDayDataMgr Week => SevenDayDataMgr.Instance;
    static RaffleDataMgr Raffle => RaffleDataMgr.Instance;

    /// <summary>
    /// Picks a random element, or the default when there is none: 0 for an id, null for a row.
    /// Entries either send the 0 and let the server refuse it, or test for the default themselves.
    /// </summary>
    T? Any<T>(IEnumerable<T> of) => of.ToList() is { Count: > 0 } list ? list[random.Next(list.Count)] : default;

    /// <summary>
    /// Both ends are included, hence the added one. Any(0, 2) &gt; 0 is therefore true in two of
    /// three cases.
    /// </summary>
    int Any(int least, int most) => random.Next(least, most + 1);

    /// <summary>
    /// For commands that give items. The reply's list, found under the key in items, goes to the
    /// inventory first, then book updates the model. Neither happens on a refusal.
    /// </summary>
    bool Claim(Func<Action<Json>, WebRequest> send, string tag, Action book, string items = "items") =>
        game.Do(
            send,
            reply =>
            {
                Items.Gain(reply[items], tag);
                book();
            }
        );

    /// <summary>
    /// The counterpart of Claim for commands that cost items. The reply says what was paid, so the
    /// price need not be worked out here.
    /// </summary>
    bool Pay(Func<Action<Json>, WebRequest> send, string tag, Action book, string items = "items") =>
        game.Do(
            send,
            reply =>
            {
                Items.Spend(reply[items], tag);
                book();
            }
        );

    // What the level page asks for whenever it shows.
    void LevelPage()
    {
        // Four requests share one step. Purchases and surprise boxes call this afterwards, so that
        // these four models follow what the server has changed on its side.
        Send.GetVipData(host, VipDataMgr.Instance.GetVipDataBack);
        Send.GetLuckyTurntableData(host, LuckyTurntableDataMgr.Instance.GetLuckyTurntableDataBack);
        Send.GetPaidLeaderboardData(host, PaidLeaderboardMgr.Instance.GetPaidLeaderboardDataBack);
        Send.GetSurpriseBoxData(host, SurpriseBoxDataMgr.Instance.GetSurpriseBoxDataBack);
        game.World.Step(0);
    }

    // Goods that a command of their own hands out are not delivered.
    bool Buy(int payId, string tag, Action<Json> book, Func<bool>? claim = null)
    {
        // Without a paid order there is nothing to deliver or to book.
        if (!game.Pay(payId))
            return false;
        // Goods with a command of their own are fetched by claim. For the others RepairOrder hands
        // out the paid order, and the first entry of its result holds the items; book then
        // receives the whole reply.
        var isDelivered =
            claim != null
                ? claim()
                : game.Do(
                    cb => Send.RepairOrder(host, cb),
                    reply =>
                    {
                        Items.Gain(reply["result"][0]["items"], tag);
                        book(reply);
                    }
                );
        // The money counts as spent once the order is paid, whether or not the delivery worked.
        // The price is text, and the invariant culture reads "4.99" the same on a machine that
        // writes decimals with a comma.
        Shop.AddPay(
            float.Parse(Config._payConfig.GetInfo(payId)!.price, System.Globalization.CultureInfo.InvariantCulture)
        );
        Player.ChangeDifficult_Pay();
        LevelPage();
        // Tells of the delivery, not of the payment: false here can still mean that the money was
        // booked.
        return isDelivered;
    }

    /// <summary>
    /// Builds a new array at each access. The entries are lambdas, so they look at the models when
    /// pressed and not when the table is made.
    /// </summary>
    public (string Name, Func<bool> Press)[] All =>
        [
            (
                "run",
                () =>
                {
                    // A chapter up to the current one, passed in two of three runs.
                    var stage = Any(1, Player.CurChapterId);
                    var isPass = Any(0, 2) > 0;
                    var seconds = Any(60, 600);
                    var kills = Any(50, 900);
                    // The entry is paid before the run is reported. Buy gets the stamina price and
                    // a callback sending a Result full of zeros, whose outcome is not looked at.
                    PowMgr.Instance.Buy(
                        Settings.playGamePowPay,
                        _ => Send.Result(host, null, 0, 0, 0, 0, [], false, 1, 0, 0, 0, 0, 0, [], null),
                        "PlayGame"
                    );
                    // A passed run earns the chapter's whole award, a lost one half of each item,
                    // rounded down: 5 becomes 2.
                    var loot = Config
                        ._stageConfig.GetInfo(stage)!
                        .passAward.ConvertAll(award => new PropItem
                        {
                            itemId = award.itemId,
                            number = award.number / (isPass ? 1 : 2),
                        });
                    // The command's success carries no data, so Report is used and the device
                    // books from its own values. The same loot list is sent here and booked below;
                    // separate lists could differ.
                    return game.Report(
                        cb =>
                            Send.Result(
                                host,
                                null,
                                seconds,
                                kills,
                                5,
                                stage,
                                loot,
                                isPass,
                                1,
                                0,
                                1,
                                0,
                                0,
                                0,
                                new() { ["4"] = 6, ["2"] = 1 },
                                cb
                            ),
                        () =>
                        {
                            foreach (var item in loot)
                                Items.ItemObtain(item, "Result_Normal");
                            Player.ChapterResult(stage, 5, seconds, kills, isPass);
                            Player.UsedTryEquipment();
                            // The local side of the skills sent in the report, where skill 4 has
                            // level 6 and skill 2 has level 1. The report's dictionary and this
                            // list have to be changed together.
                            foreach (var (skill, level) in ((int, int)[])[(4, 1), (4, 6), (2, 1)])
                                Player.LockedSkillCollectRecord(skill, level);
                            // Loads the gold goods again after the run. The step lets the answer
                            // be handled before the press ends.
                            Send.GoldDataList(host, Shop.LoadingShopGoldData);
                            game.World.Step(0);
                        }
                    );
                }
            ),
            (
                "challenge",
                () =>
                {
                    // Picks from the chapters before the current one. The inner Max keeps the
                    // range valid in chapter 1, where it would otherwise run from 1 to 0.
                    var stage = Any(1, Math.Max(1, Player.CurChapterId - 1));
                    var level = 0;
                    // The level after the last one recorded, at most 3. A chapter without a record
                    // starts at 1, and one with progress 3 tries 3 again.
                    level = Math.Min(3, (Player.chapterDic.GetValueOrDefault(stage)?.progressIndex ?? 0) + 1);
                    // The 2 after the pass flag marks this kind of play; the run above sends 1 and
                    // the daily challenge 3. No loot is sent, so none is booked.
                    return game.Report(
                        cb => Send.Result(host, null, 100, 10, 1, stage, [], true, 2, level, 0, 0, 0, 0, [], cb),
                        () =>
                        {
                            Player.SetChallengeRecord(stage, level);
                            Player.UsedTryEquipment();
                        }
                    );
                }
            ),
            (
                "challenge reward",
                () =>
                {
                    // Chapter and level are drawn without looking at the progress, so rewards not
                    // yet earned or already taken are tried as well and left to the server to
                    // refuse.
                    var (stage, level) = (Any(1, Player.CurChapterId), Any(1, 3));
                    return Claim(
                        cb => Send.GetChapterChallengeAward(host, cb, stage, level),
                        "Challenge_BoxAward",
                        () => Player.GetChallengeChapterAward(stage, level)
                    );
                }
            ),
            (
                "daily challenge",
                () =>
                {
                    // The order matters: expendPow takes the stamina as it answers, so it may be
                    // called only when a try is left today. A false from it ends the press before
                    // anything is sent.
                    if (
                        Player.GetDailyFightNumber() >= Settings.dailyFireTimes
                        || !PowMgr.Instance.expendPow(Settings.dailyFirePowNum, "PlayGame_Daily")
                    )
                        return false;
                    // Reports the start of the try with zeros and mode 3. The try is then counted
                    // on the device, and it stays counted even if the final report is refused.
                    Send.Result(host, null, 0, 0, 0, 0, [], false, 3, 0, 0, 0, 0, 0, [], null);
                    Player.CutDailyFightNumber();
                    // Both values go into the report and into DailyResultRecord, so they are drawn
                    // once and kept.
                    var (seconds, isPass) = (Any(100, 900), Any(0, 1) > 0);
                    return game.Report(
                        cb =>
                            Send.Result(
                                host,
                                null,
                                seconds,
                                10,
                                1,
                                Player.GetCurDailyStageData().id,
                                [],
                                isPass,
                                3,
                                0,
                                0,
                                0,
                                0,
                                0,
                                [],
                                cb
                            ),
                        () =>
                        {
                            Player.DailyResultRecord(seconds, isPass);
                            Player.UsedTryEquipment();
                            // The day's challenge is read again from the server after the result,
                            // and the step delivers it.
                            Send.GetDailyChallengeData(host, Player.LoadingDailyChallengeData);
                            game.World.Step(0);
                        }
                    );
                }
            ),
            (
                "daily challenge reward",
                () =>
                {
                    // Keys of the loaded rewards. With none loaded the id is 0.
                    var id = Any(Player.dailyChallengRewardDic.Keys);
                    return Claim(
                        cb => Send.GetDailyChallengeAward(host, cb, id),
                        "DailyChallenge",
                        () => Player.GetDailyChallengeReward(id)
                    );
                }
            ),
            (
                "chapter box",
                () =>
                {
                    // The same id goes to the server and to the model; a box already opened is
                    // tried again and has to be refused.
                    var id = Any(1, Player.CurChapterId);
                    return Claim(
                        cb => Send.GetChapterReward(host, cb, id),
                        "ChapterBoxAward",
                        () => Player.GetStageReward(id)
                    );
                }
            ),
            (
                "story",
                () =>
                {
                    // Stories are submitted one after another: with 4 as the highest recorded id,
                    // 5 is sent and then recorded.
                    var id = Player.maxStoryId + 1;
                    return game.Report(cb => Send.SubmitStoryRecord(host, null, id, cb), () => Player.AddStoryId(id));
                }
            ),
            (
                "level up",
                () =>
                    Player.IsLevelUpRole()
                    && game.Do(
                        cb => Send.RoleLevelUp(host, cb, null),
                        reply =>
                        {
                            // LevelUp takes no count, so the booking is right only if the server
                            // also raised the role by exactly one level.
                            Assert.Equal(1, reply["addLv"].Int);
                            Player.LevelUp();
                            Items.Gain(reply["rewards"], "RoleLevelUp");
                        }
                    )
            ),
            (
                "level up again",
                () => Claim(cb => Send.GetLevelUpDoubleDiamond(host, cb), "RoleLevelUpVedio", () => { }, "rewards")
            ),
            (
                "talent",
                () =>
                {
                    // Looks for a talent whose predecessor answers true to IsLockTalent while it
                    // does not itself, so true is used here as "already taken". If no row fits,
                    // the id is 0.
                    var id =
                        Any(
                            Config._talentConfig.Rows.Where(row =>
                                Player.IsCanBeUnLock(row.index)
                                && Player.IsLockTalent(row.beforeId)
                                && !Player.IsLockTalent(row.index)
                            )
                        )?.index
                        ?? 0;
                    // With id 0 the press ends here and no command is sent.
                    return id != 0
                        && game.Do(
                            cb => Send.UnlockedRoleTalent(host, cb, id),
                            _ =>
                            {
                                // The reply is not used for the price; item and amount come from
                                // the talent's table row.
                                var row = Config._talentConfig.GetInfo(id)!;
                                Items.Spend(row.itemId, row.price, "UnlockedTalentPay");
                                Player.AddTalent(id);
                            }
                        );
                }
            ),
            (
                "skill collection",
                () =>
                {
                    // One of the recorded skills and one of three reward types. Both go to the
                    // model too, which marks that single reward as taken.
                    var (skill, type) = (Any(Player.skillRecordDic.Keys), Any(0, 2));
                    return Claim(
                        cb => Send.GetSkillCollectRewarrd(host, cb, skill, type),
                        "SkillCollect",
                        () => Player.GetSkillCollectReward(skill, type)
                    );
                }
            ),
            (
                "hero",
                () =>
                {
                    // An id from the hero dictionary, possibly the hero already chosen. The device
                    // changes only after the server agrees.
                    var id = Any(Player.heroDic.Keys);
                    return game.Report(cb => Send.ChangeHeroId(host, null, cb, id), () => Player.ChangeHero(id));
                }
            ),
            (
                "hero's skin",
                () =>
                {
                    // Fixed before sending, so the booking names the same hero as the request. The
                    // skin comes from that hero's own list.
                    var hero = Player.CurHeroId;
                    var skin = Any(Player.GetHeroData(Player.CurHeroId).skinList);
                    return game.Report(
                        cb => Send.ChangeHeroSkinId(host, null, cb, hero, skin),
                        () => Player.ChangeHeroSkin(hero, skin)
                    );
                }
            ),
            (
                "hero level",
                () =>
                {
                    // The cost is taken from the reply through Pay, not calculated here. Grade and
                    // unlocking below work the same way.
                    var id = Any(Player.heroDic.Keys);
                    return Pay(
                        cb => Send.HeroSkinLevelUp_Small(host, cb, id),
                        "HeroLevelUp",
                        () => Player.HeroSkinLevelUp_Normal(id)
                    );
                }
            ),
            (
                "hero grade",
                () =>
                {
                    // Differs from the level press in the model method: a grade step is recorded
                    // in place of a normal level.
                    var id = Any(Player.heroDic.Keys);
                    return Pay(
                        cb => Send.HeroSkinLevelUp_Grade(host, cb, id),
                        "HeroGradeUp",
                        () => Player.HeroSkinLevelUpGrade(id)
                    );
                }
            ),
            (
                "new hero",
                () =>
                {
                    // Unlocking is booked with the same model method and the same tag as a grade
                    // step, though the command differs.
                    var id = Any(Player.heroDic.Keys);
                    return Pay(
                        cb => Send.HeroUnlocked_Normal(host, cb, id),
                        "HeroGradeUp",
                        () => Player.HeroSkinLevelUpGrade(id)
                    );
                }
            ),
            (
                "new skin",
                () =>
                {
                    // Drawn from the whole table and not from the hero's own skins, so owned skins
                    // and skins of other heroes are tried too.
                    var skin = Any(Config._HeroSkinConfig.Rows)!;
                    return Pay(
                        cb => Send.HeroUnlocked_Skin(host, cb, skin.heroId, skin.skinId),
                        "HeroSkinUnlocked",
                        () => Player.UnlockHeroSkin(skin.heroId, skin.skinId)
                    );
                }
            ),
            (
                "avatar",
                () =>
                {
                    // The request carries the complete profile, so the current frame and name are
                    // sent along unchanged. The last argument is 1 here and 0 for the rename
                    // below.
                    var id = Any(Player.GetRoleInfoRecord().avatarList);
                    return game.Do(
                        cb =>
                            Send.ReviseRoleData(
                                host,
                                cb,
                                null,
                                id,
                                Player.GetRoleInfoRecord().avatarFrameId,
                                Player.GetRoleInfoRecord().name,
                                1
                            ),
                        _ => Player.SelectRoleAvatar(Enums.AvatarType.Avatar, id)
                    );
                }
            ),
            (
                "name",
                () =>
                {
                    var name = "Ann" + Any(0, 999);
                    // Settled before the request goes out: a rename is free while the count of
                    // earlier ones is 0.
                    var isFree = Player.GetRoleInfoRecord().exchangNameNum == 0;
                    return game.Do(
                        cb => Send.ReviseRoleData(host, cb, null, 601, 701, name, 0),
                        reply =>
                        {
                            // The server sets the time stored with the name. The cost, one payment
                            // of item 1, is booked only for a rename that is not free.
                            Player.WriteRoleName(name, reply["expireTime"].Time());
                            if (!isFree)
                                Items.Spend(1, Settings.NameChangeCost, "Rename");
                        }
                    );
                }
            ),
            (
                "stamina",
                () =>
                {
                    // Type 1 adds 5 stamina at no cost; type 2 adds 15 for 100 diamonds.
                    var type = Any(1, 2);
                    // The diamonds are checked on the device, and without 100 of them no request
                    // is made.
                    if (type == 2 && CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond) < 100)
                        return false;
                    return game.Do(
                        cb => Send.PowerExchange(host, cb, type),
                        reply =>
                        {
                            // Spends the fixed price of 100 that was checked above. Type 1 has
                            // nothing to pay.
                            if (type == 2)
                                Items.Spend(1, 100, "PowPay");
                            PowMgr.Instance.AddPow(type == 1 ? 5 : 15, type == 2, "PowAD");
                            // Both remaining counts are taken from the reply and not counted down
                            // here, so the device follows the server's daily limits.
                            PowMgr.Instance.surplusExchangeNum_Ad = reply["buyStrengthAdCnt"].Int;
                            PowMgr.Instance.surplusExchangeNum_Diamond = reply["buyDiamondCnt"].Int;
                        }
                    );
                }
            ),
            (
                "module",
                () =>
                {
                    // The items of this reply stand under "item", so Claim gets that key in place
                    // of its default.
                    var id = Any(1, 3);
                    return Claim(
                        cb => Send.GetModuleVedioReward(host, cb, id, 30),
                        "ModuleReward",
                        () => ModuleDataMgr.Instance.AddModuleId(id),
                        "item"
                    );
                }
            ),
            ("power-up", () => game.Do(cb => Send.InsidePowerUp(host, cb), Player.InsidePowerUpVideo)),
            (
                "one more level",
                () => Pay(cb => Send.InsideGradeUp(host, cb, null, 10), "RougeGradeUpTip", () => { }, "item")
            ),
            (
                "trial",
                () =>
                {
                    // The id sent is drawn from the trial table, but the booking uses the id that
                    // the reply returns.
                    var id = Any(Config._TryEpqtConfig.Rows)!.equipId;
                    return game.Do(
                        cb => Send.TryEquipment(host, cb, id),
                        reply => Player.VideoTryEquipment(reply["eqtId"].Int)
                    );
                }
            ),
            (
                "raise equipment",
                () =>
                {
                    // Type 2 takes the piece apart; types 1 and 3 raise its level.
                    var (id, type) = (Any(Gear.GetEquipmentDic().Keys), Any(1, 3));
                    return game.Do(
                        cb => Send.Equipment_LevelUpOrDecompose(host, cb, type, id),
                        reply =>
                        {
                            // Taking apart gives items and removes the piece, so it must leave
                            // before the code below, which would spend the list and raise the
                            // level.
                            if (type == 2)
                            {
                                Items.Gain(reply["items"], "DeCompose");
                                Gear.Decompose(id);
                                return;
                            }
                            // Cost and number of levels both come from the reply, which lets one
                            // booking serve types 1 and 3.
                            Items.Spend(reply["items"], "EquipmentLevelUp");
                            Gear.LevelUp(id, reply["addLv"].Int);
                        }
                    );
                }
            ),
            (
                "wear the best",
                () =>
                    Gear.FastWearUp()
                    && game.Report(
                        cb =>
                        {
                            // FastWearUp has already changed the worn pieces on the device, so the
                            // complete list of worn ids is sent afterwards. The command gets no
                            // callback here, so success is reported by hand after the step, and
                            // Report counts this press as accepted.
                            var request = Send.Equipment_Wear(host, null, Gear.GetOnWearIdList());
                            game.World.Step(0);
                            cb(new(ServerResult.Done, "", 10014));
                            return request;
                        },
                        () => { }
                    )
            ),
            (
                "merge",
                () =>
                {
                    // The first piece that can be merged; 0 means there is none, and the press
                    // ends.
                    var main = Gear.GetEquipmentDic().Keys.FirstOrDefault(Gear.IsCheckEquipmentCompose);
                    if (main == 0)
                        return false;
                    // Blue and lower qualities use up two further pieces, higher ones a single
                    // piece.
                    var needed =
                        Config._equipmentConfig.GetInfo(Gear.GetEquipmentData(main)!.equipmentIndex)!.quality
                        <= Enums.EquipmentQuality.Blue
                            ? 2
                            : 1;
                    // Excludes the main piece, which could otherwise be matched with itself. Take
                    // sets an upper limit: if fewer pieces fit, the shorter list is sent and the
                    // server decides.
                    List<int> others =
                    [
                        .. Gear.GetEquipmentDic()
                            .Keys.Where(id => id != main && Gear.IsCheckCompose(main, id))
                            .Take(needed),
                    ];
                    return game.Do(cb => Send.Equipment_Compose(host, cb, main, others), Merged);
                }
            ),
            (
                "merge all",
                () => Gear.IsCheckFastCompose() && game.Do(cb => Send.Equipment_FastCompose(host, cb), Merged)
            ),
            (
                "pet level",
                () =>
                {
                    // Both the cost and the value passed to LevelUp are read from the reply.
                    var id = Any(Pets.GetAllPet().Keys);
                    return game.Do(
                        cb => Send.PetLevelUp(host, cb, id),
                        reply =>
                        {
                            Items.Spend(reply["consumeItems"], "PetLevelUp");
                            Pets.LevelUp(id, reply["lv"].Int);
                        }
                    );
                }
            ),
            (
                "pet fights",
                () =>
                {
                    // The added 0 stands for fighting without a pet. It also means that there is
                    // something to choose when the account has no pets.
                    var id = Any(Pets.GetAllPet().Keys.Append(0));
                    return game.Do(
                        cb => Send.PetFightChange(host, cb, id),
                        _ =>
                        {
                            // Zero takes the fighting pet down, any other id sends that pet up.
                            if (id == 0)
                                Pets.FightDown(0);
                            else
                                Pets.FightUp(id);
                        }
                    );
                }
            ),
            (
                "pet lock",
                () =>
                {
                    // With no pets the draw gives null and nothing is sent.
                    if (Any(Pets.GetAllPet().Values) is not { } pet)
                        return false;
                    // The server is told the wanted state, 0 for a locked pet and 1 for an
                    // unlocked one. The model gets only the id, so LockedPet has to flip the state
                    // itself.
                    return game.Do(
                        cb => Send.PetLockedChange(host, cb, pet.id, pet.isLocked ? 0 : 1),
                        _ => Pets.LockedPet(pet.id)
                    );
                }
            ),
            (
                "pet back",
                () =>
                {
                    var id = Any(Pets.GetAllPet().Keys);
                    return game.Do(
                        cb => Send.PetResetting(host, cb, id),
                        reply =>
                        {
                            // The reply gives just an amount of pet coins, so the item, id 13, is
                            // put together here. The pet stays in the account and is reset.
                            Items.ItemObtain(new() { itemId = 13, number = reply["petCoin"].Int }, "PetDecompose");
                            Pets.ResettingPet(id);
                        }
                    );
                }
            ),
            (
                "pet dissolved",
                () =>
                {
                    // Drawn before the count is checked, so the press uses up a random number even
                    // when it is not sent.
                    List<int> ids = [Any(Pets.GetAllPet().Keys)];
                    // At least five pets are needed, so this press leaves four or more for the
                    // other pet entries.
                    return Pets.GetAllPet().Count > 4
                        && Claim(cb => Send.PetDecompose(host, cb, ids), "PetDecompose", () => Pets.Decompose(ids));
                }
            ),
            (
                "pet skills",
                () =>
                {
                    // The list sent along is empty. The new skills are chosen by the server and
                    // come back in the reply together with the cost.
                    var id = Any(Pets.GetAllPet().Keys);
                    return game.Do(
                        cb => Send.PetSkillRefining(host, cb, null, id, []),
                        reply =>
                        {
                            Items.Spend(reply["items"], "Refining");
                            Pets.Reflining(id, reply["skills"].Ints);
                        }
                    );
                }
            ),
            (
                "pet merge",
                () =>
                {
                    // The first pet that can be merged, or 0 when none can.
                    var main = Pets.GetAllPet().Keys.FirstOrDefault(Pets.IsCheckPetCompose);
                    if (main == 0)
                        return false;
                    // The second number of composeMats in the pet's table row says how many other
                    // pets are used up.
                    var needed = Config._petConfig.GetInfo(Pets.GetPetRecord(main)!.petId)!.composeMats[1];
                    List<int> others =
                    [
                        .. Pets.GetAllPet().Keys.Where(id => id != main && Pets.IsCheckCompose(main, id)).Take(needed),
                    ];
                    // The main id and the chosen others go to the server; the reply holds the
                    // returned coins and the improved main pet.
                    return game.Do(
                        cb => Send.PetCompose(host, cb, main, others),
                        reply =>
                        {
                            // The pets used up are known from the request, so they are removed by
                            // the list that was sent. The main pet is then written as the server
                            // returned it, not recalculated.
                            others.ForEach(Pets.WritePetRecord_Spend);
                            Items.ItemObtain(new() { itemId = 13, number = reply["returnCoin"].Int }, "PetCompose");
                            Pets.WritePetRecord_Add(PetDataMgr.Read(reply["mainPet"]));
                        }
                    );
                }
            ),
            (
                "pet merge all",
                () =>
                    Pets.IsCheckFastCompose()
                    && game.Do(
                        cb => Send.PetFastCompose(host, cb),
                        reply =>
                        {
                            // Unlike the single merge, the device does not know which pets the
                            // server chose. The reply names those used up under merged and the
                            // improved ones under upgrade.
                            Items.ItemObtain(new() { itemId = 13, number = reply["returnCoin"].Int }, "PetFastCompose");
                            reply["merged"].Ints.ForEach(Pets.WritePetRecord_Spend);
                            foreach (var pet in reply["upgrade"])
                                Pets.WritePetRecord_Add(PetDataMgr.Read(pet));
                        }
                    )
            ),
            (
                "pet cell",
                () =>
                    Pay(
                        cb => Send.OpenPetCell(host, cb),
                        "OpenPetCell",
                        () => Pets.LockedCell(Pets.GetPetCellNum + 1),
                        "consumeItems"
                    )
            ),
            (
                "essence",
                () =>
                {
                    // Fruits are numbered 0 to 5, and -1 means collecting all of them.
                    var fruit = Any(-1, 5);
                    // The server is asked for an amount, not for a fruit. If the list begins 0,
                    // 30, fruit 1 sends 30.
                    var num = fruit < 0 ? -1 : Pets.GetTreeExpList[fruit];
                    // A fruit with 0 is empty, so nothing is sent for it; with 0, 30 in the list,
                    // fruit 0 ends here. After acceptance the tree is reduced by the sum of the
                    // items gained, since with -1 the amount is known only from the reply.
                    return num != 0
                        && game.Do(
                            cb => Send.GetPetTreeExpReward(host, cb, num),
                            reply =>
                                Pets.GetTreeExp(fruit, Items.Gain(reply["items"], "TreeGet").Sum(item => item.number))
                        );
                }
            ),
            (
                "watering",
                () =>
                {
                    // Kind 2 is the one paid for with item 1; kinds 0 and 1 cost nothing.
                    var kind = Any(0, 2);
                    return game.Do(
                        cb => Send.PetTreeWater(host, cb, kind),
                        reply =>
                        {
                            // The price comes from the settings. The tree itself is loaded from
                            // the reply, so no growth is worked out here.
                            if (kind == 2)
                                Items.Spend(1, Settings.TreeCost, "WaterTree");
                            Pets.LoadingTreeData(reply);
                        }
                    );
                }
            ),
            (
                "box stage",
                () =>
                {
                    // The current stage can lie past the last one in the table, so the upper end
                    // is capped.
                    var stage = Any(1, Math.Min(Boxes.GetCurStageId, Config._boxStageConfig.MaxStageNum()));
                    var isPass = Any(0, 2) > 0;
                    var kills = Any(50, 500);
                    // Filled by the reply that starts the fight and handed back with its end, so
                    // the final command names as many boxes as the server offered.
                    var boxes = 0;
                    // One press sends three commands in a fixed order: start, report, result. Each
                    // later one goes out only after the former was accepted, and a complete press
                    // raises the accepted count by three.
                    if (
                        !game.Do(
                            cb => Send.StartBoxStageFight(host, cb, stage, null),
                            reply => boxes = reply["boxList"].Count
                        )
                    )
                        return false;
                    return game.Report(
                            cb => Send.BoxResult(host, null, 300, kills, 4, stage, 70, 1, 0, 0, 0, [], isPass, cb),
                            () =>
                            {
                                // The 70 of item 2 is the same 70 sent in the report. Change one
                                // and the other must follow.
                                Items.ItemObtain(new() { itemId = 2, number = 70 }, "Result_BoxStage");
                                // Stage, kills and outcome repeat the reported values. The boxes
                                // are added later by Won, from the reply to the last command.
                                Boxes.BoxStageResult(stage, 4, 300, kills, isPass);
                                Player.UsedTryEquipment();
                            }
                        ) && game.Do(cb => Send.ResultBoxStageFight(host, cb, boxes, isPass, stage, null), Won);
                }
            ),
            (
                "sweep",
                () =>
                {
                    // Stage and type are drawn freely, so stages that cannot be swept yet are left
                    // for the server to refuse.
                    var (stage, type) = (Any(1, Boxes.GetCurStageId), Any(0, 2));
                    return game.Do(
                        cb => Send.BoxStageMopUp(host, cb, stage, type),
                        reply =>
                        {
                            // A sweep brings boxes in the same form as a won stage, so Won books
                            // them. What it used up is in the reply too, and MopUp then records a
                            // sweep of this type.
                            Won(reply);
                            Items.Spend(reply["consumeList"], "MopUp");
                            Boxes.MopUp(type);
                        }
                    );
                }
            ),
            (
                "star",
                () =>
                {
                    // Star rewards are identified by the key of the star dictionary, and the same
                    // id marks the reward as taken.
                    var id = Any(Boxes.starDic.Keys);
                    return Claim(
                        cb => Send.GetBoxStageStarReaward(host, cb, id),
                        "BoxStageStar",
                        () => Boxes.SetBoxStageStarRecord(id)
                    );
                }
            ),
            (
                "timed box",
                () =>
                {
                    // An account without timed boxes has nothing to operate on.
                    if (Any(Boxes.timeBoxDic.Values) is not { } box)
                        return false;
                    // Operation 3 stands in the list three times, so it is drawn in three of seven
                    // cases.
                    var op = Any([1, 2, 3, 3, 3, 4, 5]);
                    return game.Do(
                        cb => Send.StageBoxOperate(host, cb, box.boxInsId, op),
                        reply =>
                        {
                            // The operations answer with different fields, so each one is looked
                            // for before it is read: items gained, diamonds paid, or the box's new
                            // state.
                            if (reply.Has("items"))
                                Items.Gain(reply["items"], "OpenTimeBox_" + box.boxId);
                            if (reply.Has("payDiamond"))
                                Items.Spend(1, reply["payDiamond"].Int, "OpenTimeBox_" + box.boxId);
                            // Without a box in the reply, null is passed on. Otherwise the new
                            // state keeps the position of the old box, which is given separately
                            // because Read takes it as an argument.
                            Boxes.OperateTimeBox(
                                box.boxInsId,
                                op,
                                reply.Has("box") ? BoxStageDataMgr.Read(reply["box"], box.positionId) : null
                            );
                        }
                    );
                }
            ),
            ("golden egg", () => Claim(cb => Send.OpenGoldEgg(host, cb), "GoldEgg", Boxes.OpenGoldEgg, "addItems")),
            ("pet licence", () => Buy(207, "", _ => Boxes.BuyPrivilege())),
            (
                "licence's box",
                () => Claim(cb => Send.PetPrivilege_Reward(host, cb), "OpenPetPrivilegeBox", Boxes.GetPrivilegeAward)
            ),
            (
                "sign in",
                () => Claim(cb => Send.SignInGetReward(host, cb), "SignIn", TaskDataMgr.Instance.SignInSuccess)
            ),
            (
                "daily task",
                () =>
                {
                    // Any row of the table, finished or not; the server knows the progress.
                    var row = Any(Config._dailyTaskConfig.Rows)!;
                    return Claim(
                        cb => Send.GetDailyTaskAward(host, cb, row.id),
                        "Task_DailyTaskAward",
                        () =>
                        {
                            // The award's number counts twice on the device, as experience for the
                            // pass and as the day's activity points, besides the items that Claim
                            // has gained.
                            PassDataMgr.Instance.AddExp(row.award.number);
                            TaskDataMgr.Instance.GetDailyTaskAward(row.id, row.award.number);
                        }
                    );
                }
            ),
            (
                "activity points",
                () =>
                {
                    // Rewards for collected activity points, drawn without checking the points.
                    var id = Any(Config._dailyRewardConfig.Rows)!.id;
                    return Claim(
                        cb => Send.GetDailyTaskRecordAward(host, cb, id),
                        "Task_ScoreAward",
                        () => TaskDataMgr.Instance.GetActivityAward(id)
                    );
                }
            ),
            (
                "achievement",
                () =>
                {
                    // The model records achievements by their kind of task, so it needs the type
                    // besides the id.
                    var row = Any(Config._achievementConfig.Rows)!;
                    return Claim(
                        cb => Send.GetAchievemeAward(host, cb, row.id),
                        "Task_AchievemrntAward",
                        () => TaskDataMgr.Instance.SetAchievementRecord(row.taskType, row.id)
                    );
                }
            ),
            (
                "mission",
                () =>
                {
                    // The server knows a mission by its index, the device by day and mission id.
                    // Both come from one row.
                    var row = Any(Config._sevenTaskConfig.lists)!;
                    return Claim(
                        cb => Send.GetSevenDayAward(host, cb, row.index),
                        "SevenDay_TaskAward",
                        () => Week.SetTaskRecord(row.day, row.missionId)
                    );
                }
            ),
            (
                "week's score",
                () =>
                {
                    // The row's index serves as the reward's id on both sides.
                    var id = Any(Config._sevenRewardConfig.Rows)!.index;
                    return Claim(
                        cb => Send.GetScoreAward(host, cb, id),
                        "SevenDay_ScoreAward",
                        () => Week.AddScoreAwardState(id)
                    );
                }
            ),
            (
                "week's target",
                () =>
                {
                    // A target has no single id: type and unit together name it in the request and
                    // in the model.
                    var row = Any(Config._SevenTargetConfig.Rows)!;
                    return Claim(
                        cb => Send.GetSevenDayTargetReward(host, cb, row.taskType, row.unit),
                        "SevenTargetAward",
                        () => Week.GetTargetTaskReward(row.taskType, row.unit)
                    );
                }
            ),
            ("week's pack", () => Buy(621, "SevenDayGift", _ => Week.BuyGift(621))),
            (
                "idle earnings",
                () => Claim(cb => Send.OffLineGet(host, cb), "OffLine_Normal", OfflineDataMgr.Instance.GetFreeEarning)
            ),
            (
                "quick earnings",
                () =>
                {
                    // Paid for by a video or by stamina. For stamina the amount is only checked at
                    // first, and nothing is taken until the server has agreed.
                    var isVideo = Any(0, 1) > 0;
                    return (isVideo || PowMgr.Instance.hasEnoughPow(Settings.fastOfflinePowPay))
                        && Claim(
                            cb => Send.OffLineFast(host, cb, isVideo),
                            "OffLine_Fast",
                            () =>
                            {
                                // A video uses up one of the video tries; otherwise a stamina try
                                // and the stamina itself are booked.
                                if (isVideo)
                                    OfflineDataMgr.Instance.SpendVideoNum(1);
                                else
                                {
                                    OfflineDataMgr.Instance.SpendPowNum(1);
                                    PowMgr.Instance.expendPow(Settings.fastOfflinePowPay, "FastOffLine");
                                }
                            }
                        );
                }
            ),
            (
                "free box",
                () =>
                    game.Do(
                        cb => Send.GetFreeBoxAward(host, cb),
                        reply =>
                        {
                            // The same reply holds the items and the box's next state, so no
                            // second request is needed.
                            Items.Gain(reply["items"], "SkillCollect");
                            OfflineDataMgr.Instance.LoadingFreeBoxData(reply);
                        }
                    )
            ),
            (
                "mail",
                () =>
                {
                    // With an empty mailbox the id is 0, and the request is still sent.
                    var id = Any(MailDataMgr.Instance.GetMailInfoList())?.id ?? 0;
                    return Claim(
                        cb => Send.ReadRoleMail(host, cb, id),
                        "MailGet",
                        () => MailDataMgr.Instance.OpenMail(id)
                    );
                }
            ),
            ("code", () => Claim(cb => Send.RedeemCode(host, cb, "WELCOME", null), "RedeemCode", () => { })),
            (
                "chest",
                () =>
                {
                    // Types 1 and 2 open a chest without payment, type 3 opens one for a price and
                    // type 4 opens ten.
                    var chest = Any(Config._boxConfig.Rows)!;
                    var type = Any(1, 4);
                    // Drawn for each type, but it matters for the payment only with types 3 and 4.
                    var byKey = Any(0, 1) > 0;
                    return game.Do(
                        cb => Send.OpenChest(host, cb, chest.boxId, type, byKey),
                        reply =>
                        {
                            Items.Gain(reply["items"], "ShopChestGet");
                            // Type 4 by key spends 10 of the chest's own key item; without a key
                            // it spends buyTenPrice of item 1. Type 3 spends 1 key or buyPrice.
                            if (type > 2 && byKey)
                                Items.Spend(chest.keyId, type == 3 ? 1 : 10, "ShopChestPayKey");
                            else if (type > 2)
                                Items.Spend(1, type == 3 ? chest.buyPrice : chest.buyTenPrice, "ShopChestPayDiamond");
                            // The chests are read again from the server, because opening one
                            // changes their state there.
                            Send.ChestList(host, Shop.LoadingChestData);
                            game.World.Step(0);
                        }
                    );
                }
            ),
            (
                "chest score",
                () =>
                    game.Do(
                        cb => Send.BoxScore_Reward(host, cb),
                        reply =>
                        {
                            // The score is set to what the server says is left, so the price of
                            // the reward is not subtracted here.
                            Shop.LoadingBpxScoreData(reply["boxScore"].Int);
                            Items.Gain(reply["addItems"], "EquipmentExchange");
                        }
                    )
            ),
            (
                "daily goods",
                () =>
                {
                    // The goods were loaded from the server, and the draw relies on there being at
                    // least one.
                    var goods = Any(Shop.dailyDic.Values)!;
                    return game.Do(
                        cb => Send.BuyDailyGoods(host, cb, goods.index),
                        reply =>
                        {
                            Items.Gain(reply["items"], "ShopDaily");
                            // The kind of payment is in the table, the amount in the loaded goods.
                            // Both are read before the list is loaded again below.
                            Items.Spend(
                                Config._shopDailyConfig.GetInfo(goods.index)!.payType,
                                goods.payNum,
                                "ShopDailyPayGold"
                            );
                            Send.ShopDailyInfoList(host, Shop.LoadingDailyData);
                            game.World.Step(0);
                        }
                    );
                }
            ),
            (
                "gold",
                () =>
                {
                    // Drawn from the packs that the last load brought. LoadAll and the run entry
                    // keep them filled.
                    var pack = Any(Shop.shopGoldDic.Values)!;
                    return game.Do(
                        cb => Send.BuyGoldGoods(host, cb, pack.index),
                        reply =>
                        {
                            Items.Gain(reply["items"], "ShopGoldGet");
                            // State 3 is the one in which a pack costs item 1; in other states no
                            // payment is booked. The state is that of the moment before the
                            // purchase.
                            if (pack.state == 3)
                                Items.Spend(1, Config._goldBuyConfig.GetInfo(pack.index)!.price, "ShopGoldPayDiamond");
                            // Loads the packs again, so the next draw sees the state that follows
                            // this purchase.
                            Send.GoldDataList(host, Shop.LoadingShopGoldData);
                            game.World.Step(0);
                        }
                    );
                }
            ),
            (
                "secret shop",
                () =>
                {
                    // This shop is not among the loaders, so it is loaded for the current chapter
                    // at each press, and the step has to come before the draw.
                    Send.GetSecrectShopData(host, Shop.LoadingSecrectShopData, Player.CurChapterId);
                    game.World.Step(0);
                    var goods = Any(Shop.secretShopDic.Values)!;
                    return game.Do(
                        cb => Send.BuySecretShopItem(host, cb, goods.index),
                        reply =>
                        {
                            Items.Gain(reply["items"], "ShopSecret");
                            // The amount comes from the goods loaded a moment ago. The server
                            // knows the goods by index, the device marks them by position.
                            Items.Spend(1, goods.payNum, "ShopSecretPayDiamond");
                            Shop.BuySecrectShopItem(goods.positionId);
                        }
                    );
                }
            ),
            ("diamonds", () => Buy(101, "ShopBuyDiamond", _ => { })),
            ("month card", () => Buy(203, "MounthCardBuy", _ => Shop.BuyMonthCard(203))),
            ("high card", () => Buy(204, "MounthCardBuy", _ => Shop.BuyMonthCard(204))),
            ("week card", () => Buy(208, "MounthCardBuy", _ => Shop.BuyMonthCard(208))),
            (
                "card's day",
                () =>
                {
                    // One of the first two card rows. The command takes the card's index, while
                    // the model knows the card by its pay id.
                    var card = Config._monthConfig.Rows[Any(0, 1)];
                    return Claim(
                        cb => Send.GetMothlyCardAward(host, cb, card.index),
                        "MounthCardGet",
                        () => Shop.GetMonthCardAward(card.payId)
                    );
                }
            ),
            (
                "first purchase",
                () => Claim(cb => Send.GetFirstRechargeReward(host, cb), "FirstRecharge", Shop.GetFirstRechargeReward)
            ),
            ("fund", () => Buy(206, "FoundationBuy", _ => Shop.BuyFoundation(1, 3))),
            (
                "fund's step",
                () =>
                {
                    // A step from round 1 or 2 of the fund; the row also gives the role level it
                    // belongs to.
                    var row = Any(Config._foundationConfig.GetInfoList(Any(1, 2)))!;
                    var track = Any(1, 3);
                    // The server counts tracks from 0 and the device from 1, so track 3 is sent as
                    // 2.
                    return Claim(
                        cb => Send.GetFoundationReward_New(host, cb, row.roundId, track - 1, row.roleLv),
                        "FoundatinGet",
                        () => Shop.GetFoundationAward(row.roleLv, track, row.roundId)
                    );
                }
            ),
            (
                "gift",
                () =>
                {
                    // Gifts with pay type 1 cost money and go through an order in the next entry,
                    // so they are left out here.
                    var gift = Any(Config._giftConfig.Rows.Where(gift => gift.payType != 1))!;
                    return Claim(
                        cb => Send.BuyNormalGiftByVedioOrFree(host, cb, gift.id),
                        "NormalGift_Buy",
                        () => Shop.GiftBuySuccess(gift.pageId, gift.id)
                    );
                }
            ),
            (
                "paid gift",
                () =>
                {
                    // The gift's id serves as its pay id, so it can be handed to Buy directly.
                    var gift = Config._giftConfig.Rows.First(gift => gift.payType == 1);
                    return Buy(
                        gift.id,
                        "NormalGift_Buy",
                        _ =>
                        {
                            // Must be worked out before GiftBuySuccess records this gift, or the
                            // page would already contain a paid one.
                            var isFirst = !Shop.giftRecordDic[gift.pageId]
                                .usedIdList.Exists(id => Config._giftConfig.GetInfo(id)!.payType == 1);
                            // The count of purchase days grows only with the first paid gift on
                            // the page. With 2 days and only free gifts used it becomes 3; after
                            // another paid gift it stays 2.
                            Shop.SetGiftRechargeDays(Shop.GetGiftRechargeDays() + (isFirst ? 1 : 0));
                            Shop.GiftBuySuccess(gift.pageId, gift.id);
                        }
                    );
                }
            ),
            (
                "purchase day",
                () =>
                {
                    // The choice is limited to days 1, 3 and 5.
                    var day = Any([1, 3, 5]);
                    return Claim(
                        cb => Send.GetDailyGiftPayAward(host, cb, day),
                        "NormalGift_ScoreAward",
                        () => Shop.RecordRechargeAward(day)
                    );
                }
            ),
            ("new player's pack", () => Buy(1401, "", _ => Shop.BuyNewRoleGift(1401))),
            (
                "new player's day",
                () =>
                {
                    // Asks for the day after the last one taken: with 2 days recorded it sends 3.
                    // Whether that day has come is for the server to say.
                    var day = Shop.GetNewRoleGiftRecord(1401).days + 1;
                    return Claim(
                        cb => Send.GetNewRoleDaysReward(host, cb, day, 1401),
                        "NewDaysGift",
                        () => Shop.GetNewRoleGiftDaysReward(1401, day)
                    );
                }
            ),
            (
                "chapter pack",
                () =>
                {
                    // The first row of the table. The model records the purchase by the pack's
                    // chapter and not by its id.
                    var pack = Config._stageGiftConfig.Rows[0];
                    return Buy(pack.id, "ChapterGift", _ => Player.BuyChapterGiftRecord(pack.chapterLimit));
                }
            ),
            (
                "event pack",
                () =>
                {
                    // The row's id is the pay id as well as the key for the model.
                    var pack = Any(Config._activityGiftConfig.Rows)!;
                    return Buy(pack.id, "ActivityGift", _ => Shop.BuyActivityGift(pack.id));
                }
            ),
            (
                "event task",
                () =>
                {
                    // The model gets the award's amount along with the id, so that it can book it
                    // besides the items.
                    var row = Any(Config._activityTaskConfig.Rows)!;
                    return Claim(
                        cb => Send.GetActivityTaskAward(host, cb, row.id),
                        "ActivityTask",
                        () => Shop.GetActivityTaskAward(row.id, row.awardItemNum)
                    );
                }
            ),
            (
                "event exchange",
                () =>
                {
                    // The items come from the reply, but the points paid are taken from the table
                    // row and handed to the model.
                    var row = Any(Config._activityExchangeConfig.Rows)!;
                    return Claim(
                        cb => Send.BuyActivityExchangeAward(host, cb, row.id),
                        "ActivityEchange",
                        () => Shop.ToActivitySecoreExchange(row.id, row.payItemNum)
                    );
                }
            ),
            ("piggy bank", () => Buy(Shop.GetPaggPayId, "PiggBank", _ => Shop.BuyBiggBank())),
            (
                "investment",
                () =>
                {
                    // The table has rows for several days of an investment; only those of day 1
                    // are used for buying.
                    var row = Any(Config._InvestConfig.Rows.Where(row => row.days == 1))!;
                    // With pay type 1 the investment costs items, as listed in the reply.
                    // Otherwise the price field holds a pay id and goes to Buy.
                    return row.payType == 1
                        ? Pay(
                            cb => Send.BuyInvestBank_Diamond(host, cb, row.pageId, row.blockId),
                            "BuyInvestBank",
                            () => InvestDataMgr.Instance.BuyInvestItem(row.pageId, row.blockId)
                        )
                        : Buy(row.price, "", _ => InvestDataMgr.Instance.BuyInvestItem(row.pageId, row.blockId));
                }
            ),
            (
                "investment's days",
                () =>
                {
                    // Page and block are drawn without checking whether the block was bought.
                    var (page, block) = (Any(1, 2), Any(1, 3));
                    // The day comes from the page's own record and is sent to the server. The
                    // model needs just page and block.
                    var day = InvestDataMgr.Instance.GetInvestBankRecord(page).logInDays;
                    return Claim(
                        cb => Send.GetInvestBankReward(host, cb, day, page, block),
                        "GetInvestAward",
                        () => InvestDataMgr.Instance.GetInvestBlockAward(page, block)
                    );
                }
            ),
            ("gold pass", () => Buy(210, "", _ => PassDataMgr.Instance.BuyGoldPass(Settings.SuperPassLvUp))),
            (
                "pass level",
                () => Pay(cb => Send.PassLevelUp(host, cb), "PassLevelUp", PassDataMgr.Instance.LevelUpDiamond)
            ),
            (
                "pass track",
                () =>
                {
                    // Tracks 0 and 1 are the two rows of rewards, 2 is the box.
                    var track = Any(0, 2);
                    return Claim(
                        cb => Send.GetPassReward(host, cb, PassDataMgr.Instance.GetPassRecord().lv, track),
                        "PassAward",
                        () =>
                        {
                            // The box has its own method. For the others the model counts from 1,
                            // so track 0 becomes type 1.
                            if (track == 2)
                                PassDataMgr.Instance.GetBoxReward();
                            else
                                PassDataMgr.Instance.GetRewardByType(track + 1);
                        }
                    );
                }
            ),
            (
                "daily raffle",
                () =>
                {
                    var type = Any(0, 1);
                    // Kept before the draw, because booking a paid draw stores the price of the
                    // next one.
                    var price = Raffle.GetRaffleRecord().diamondNum;
                    return game.Do(
                        cb => Send.Raffle_Run(host, cb, null, type),
                        reply =>
                        {
                            // Pays the price that was valid before this draw; type 0 is not
                            // charged.
                            if (type == 1)
                                Items.Spend(1, price, "RaffleDlg_1");
                            // A paid draw also gets the next price from the reply, while the other
                            // kind records just what was picked.
                            if (type == 1)
                                Raffle.ClickRaffle_Diamond(reply["currentPicked"].Int, reply["nextPickupCost"].Int);
                            else
                                Raffle.ClickRaffle_Video(reply["currentPicked"].Int);
                            Items.Gain(reply["items"], "RaffleDlg_" + type);
                        }
                    );
                }
            ),
            (
                "ticket raffle",
                () =>
                {
                    // One draw or five. The picked places come back as a list in both cases, so
                    // one booking serves both.
                    var times = Any([1, 5]);
                    return game.Do(
                        cb => Send.NewRaffleTicketReward(host, cb, null, times),
                        reply =>
                        {
                            // The reply keeps two lists of items, and both have to be gained.
                            Items.Gain(reply["otherItems"], "NewRaffleTicket");
                            Items.Gain(reply["items"], "NewRaffleTicket");
                            Raffle.ClickRaffle_Ticket(reply["picked"].Ints);
                        }
                    );
                }
            ),
            (
                "tickets",
                () =>
                {
                    // The command gives the tickets; the price is worked out here. Three tickets
                    // at a cost of 50 each would spend 150 of item 1.
                    var num = Any(1, 10);
                    return Claim(
                        cb => Send.BuyNewRaffleTicket(host, cb, num),
                        "NewRaffleTicket",
                        () => Items.Spend(1, num * Settings.NewRaffleTicketCost, "NewRaffleTicket")
                    );
                }
            ),
            (
                "raffle task",
                () =>
                {
                    // The server takes the row's index, the model the task id as well.
                    var row = Any(Config._NewRaffleTaskConfig.Rows)!;
                    return Claim(
                        cb => Send.GetNewRaffleTaskReward(host, cb, row.index),
                        "RaffleTaskAward",
                        () => Raffle.GetRaffleReward(row.taskId, row.index)
                    );
                }
            ),
            ("raffle pack", () => Buy(611, "NewRaffleGift", _ => Raffle.BuyRaffleGift(611))),
            (
                "wheel",
                () =>
                    Buy(
                        801,
                        "",
                        _ => { },
                        () =>
                            game.Do(
                                cb => Send.BuyLuckyTurntable(host, cb, null),
                                reply =>
                                {
                                    var wheel = LuckyTurntableDataMgr.Instance;
                                    // Has to come first: it fills the wheel's data, from which the
                                    // loop below reads the items and the multiple.
                                    wheel.BuyLuckyTurntableBack(reply);
                                    // The listed numbers are those before multiplication. An item
                                    // of 20 with a multiple of 3 is booked as 60.
                                    foreach (var item in wheel.turntableData.rewardItemList)
                                        Items.ItemObtain(
                                            new()
                                            {
                                                itemId = item.itemId,
                                                number = item.number * wheel.turntableData.multiple,
                                            },
                                            "LuckyTurntable"
                                        );
                                }
                            )
                    )
            ),
            ("surprise box", () => game.Do(cb => Send.GetEveryDayBoxData(host, cb, 0, 2), Surprise)),
            ("surprise days", () => game.Do(cb => Send.GetEveryDayBoxData(host, cb, 1, Any([2, 3, 5, 7])), Surprise)),
            ("missed surprise", () => game.Do(cb => Send.GetAdditionsBox(host, cb, true), Surprise)),
            (
                "surprise on sale",
                () =>
                {
                    // Prefers a previewed box of type 2 with pickup state 1 and falls back to 702
                    // if there is none.
                    var box =
                        SurpriseBoxDataMgr
                            .Instance.previewBoxData.Find(box => box.boxType == 2 && box.pickupState == 1)
                            ?.boxId
                        ?? 702;
                    // The box's id is used as the pay id and then, as text, in the command that
                    // hands the box out. The own command keeps Buy from asking for a repair of the
                    // order.
                    return Buy(
                        box,
                        "",
                        _ => { },
                        () => Claim(cb => Send.BuyBox(host, cb, box.ToString()), "SurpriseEveryDayBox", LevelPage)
                    );
                }
            ),
            (
                "leaderboard's box",
                () =>
                    game.Do(
                        cb => Send.GetPaidLeaderboardBox(host, cb),
                        reply =>
                        {
                            // The model takes the reply before the items are gained. LevelPage
                            // then reads the leaderboard and its neighbours again.
                            PaidLeaderboardMgr.Instance.GetPaidLeaderboardBoxBox(reply);
                            Items.Gain(reply["items"], "PayRanking");
                            LevelPage();
                        }
                    )
            ),
            (
                "VIP reward",
                () =>
                {
                    // A level up to the current one; Max allows level 1 to be tried at level 0.
                    var level = Any(1, Math.Max(1, VipDataMgr.Instance.vipData.currentLevel));
                    // The 0 asks for the level's reward; the pack in the next entry sends 1 in its
                    // place after being paid for.
                    return game.Do(cb => Send.BuyVipData(host, level, 0, cb), Vip);
                }
            ),
            (
                "VIP pack",
                () =>
                {
                    // Fixed to level 1, whose row holds the pay id of its pack.
                    var level = Config.vipLevelConfig.GetInfo(1)!;
                    return Buy(
                        level.f_gift_id,
                        "",
                        _ => { },
                        () => game.Do(cb => Send.BuyVipData(host, 1, 1, cb), Vip)
                    );
                }
            ),
            (
                "VIP video",
                () =>
                    game.Do(
                        cb => Send.GetVipAdData(host, cb),
                        reply =>
                        {
                            // The reply goes to the model alone and no items are gained here. The
                            // level page is then loaded again.
                            VipDataMgr.Instance.GetVipAdDataBack(reply);
                            LevelPage();
                        }
                    )
            ),
            (
                "VIP tip",
                () =>
                {
                    VipDataMgr.Instance.RefreshUpTip(host);
                    game.World.Step(0);
                    LevelPage();
                    // RefreshUpTip offers no answer to wait for, so the press counts as done,
                    // though it does not raise the game's count of accepted commands.
                    return true;
                }
            ),
        ];

    /// <summary>
    /// Books a merge for both equipment entries. The device does not work out the result: the reply
    /// names the returned items, the pieces used up and the improved pieces.
    /// </summary>
    static void Merged(Json reply)
    {
        Items.Gain(reply["addItems"], "Compose");
        foreach (var used in reply["consumeList"])
            Gear.RemoveEquipment(used["id"].Int);
        foreach (var piece in reply["levelUpList"])
            Gear.AddEquipment(EquipmentDataMgr.Read(piece));
    }

    /// <summary>
    /// Adds the boxes that a box stage or a sweep brought. Each needs its kind and the server's own
    /// instance id, by which it is named when operated on.
    /// </summary>
    static void Won(Json reply)
    {
        foreach (var box in reply["boxList"])
            Boxes.AddTimeBox(box["boxId"].Int, box["boxInsId"].Text);
    }

    /// <summary>
    /// Shared by the three surprise entries that need no payment. The new state and the items are
    /// in one reply; LevelPage comes last because it loads the surprise boxes again.
    /// </summary>
    void Surprise(Json reply)
    {
        SurpriseBoxDataMgr.Instance.LoadingStageData(reply);
        Items.Gain(reply["items"], "SurpriseEveryDayBox");
        LevelPage();
    }

    /// <summary>
    /// Serves both the reward and the paid pack, whose replies have the same form. The VIP data is
    /// stored first, then the items are gained.
    /// </summary>
    void Vip(Json reply)
    {
        VipDataMgr.Instance.BuyVipDataBack(reply);
        Items.Gain(reply["items"], "VipDlg");
        LevelPage();
    }
}
