using Engine;
using Game;

namespace Tests;

// Somebody who has nearly everything and has done a little of all, on the server as on the device.
public static class RichAccount
{
    static readonly (int Id, int Num)[] gifts =
    [
        (1, 100_000),
        (2, 1_000_000),
        (5, 50),
        (7, 5000),
        (12, 10_000),
        (13, 100_000),
        (302, 500),
        (301, 500),
        (30103, 100),
        (101, 900),
        (102, 900),
        (103, 900),
        (104, 900),
        (105, 900),
        (106, 900),
        (1010101, 4),
        (1010203, 2),
        (1010704, 1),
        (1020203, 3),
        (1030302, 3),
        (1040407, 1),
        (1050502, 2),
        (1060204, 2),
        (1010405, 2),
        (1020101, 3),
        (1060302, 1),
        (20102, 4),
        (20203, 4),
        (20304, 3),
        (20405, 2),
        (20502, 3),
        (20603, 1),
        (20104, 1),
        (602, 1),
        (702, 1),
    ];

    // All three offers that end soon, on the device only.
    public static void OpenTimeGifts()
    {
        foreach (var type in new[] { 1, 2, 3 })
        {
            var gift = ShopDataMgr.Instance.GetTimeGiftRecord(type);
            gift.curGiftId = ConfigAssetsMgr.Instance._timeGiftConfig.GetInfoList(type)[0].id;
            gift.time = World.Current.Clock.Now.AddHours(2);
        }
    }

    public static ScreenGame Play(bool hasPets = true)
    {
        var game = new ScreenGame();
        var account = game.Account;
        Win(account, stages: 10);
        CommonParam.Instance.isOpenGuide = false;
        Give(account, hasPets);
        LevelUp(account);
        if (!hasPets)
            return game;
        var best = PetDataMgr.Instance.GetAllPet().Values.MaxBy(pet => pet.Row()!.qualityIndex)!;
        account.Do(
            cb => AccountGame.Send.PetFightChange(account.Host, cb, best.id),
            _ => PetDataMgr.Instance.FightUp(best.id)
        );
        return game;
    }

    /// <summary>The same, with the main window opened anew, so that it shows all that he has reached.</summary>
    public static ScreenGame AtHome()
    {
        var game = Play();
        WindowNodeControl.Instance.autoQueue.Clear();
        UIMgr.Instance.ChangeWindow(UIWindowID.None);
        UIMgr.Instance.ChangeWindow(UIWindowID.Main);
        game.Play(1);
        return game;
    }

    /// <summary>Somebody in the fifth chapter who can afford a few things, but by no means all.</summary>
    public static ScreenGame Middling()
    {
        var game = new ScreenGame();
        var account = game.Account;
        Win(account, stages: 4);
        foreach (var (id, num) in new[] { (1, 600), (2, 6000), (7, 300), (101, 20), (1010101, 3), (1020203, 1) })
            account.Grant(id, num);
        account.SignIn();
        account.LoadAll();
        LevelUp(account);
        return game;
    }

    /// <summary>Passes the first stages. Only the server hears of it.</summary>
    public static void Win(AccountGame account, int stages)
    {
        NoviceGuideDataMgr.Instance.SendGuideData(); // the server too must know that the guides are over
        for (var stage = 1; stage <= stages; stage++)
        {
            AccountGame.Send.Result(
                account.Host,
                null,
                360,
                2000,
                stage * 100 + 13,
                stage,
                [],
                true,
                1,
                0,
                2,
                0,
                0,
                0,
                new() { ["2"] = 6, ["4"] = 1 },
                null
            );
            account.World.Step(0);
        }
    }

    static void LevelUp(AccountGame account)
    {
        while (PlayerDataMgr.Instance.IsLevelUpRole())
            account.Do(
                cb => AccountGame.Send.RoleLevelUp(account.Host, cb, null),
                reply => ProbabilityDropMgr.Instance.Grant(PlayerDataMgr.Instance.BookRoleLevel(reply)!, "test")
            );
    }

    // Gifts; the hero and one pet come as far as levels alone bring them.
    public static void Give(AccountGame account, bool hasPets = true)
    {
        foreach (var (id, num) in hasPets ? gifts : gifts.Where(gift => gift.Id is < 20000 or > 29999))
            account.Grant(id, num);
        account.LoadAll();
        var pet = PetDataMgr.Instance.GetAllPet().Values.LastOrDefault(pet => pet.petId == 20102);
        for (var level = 1; level < 10; level++)
        {
            AccountGame.Send.HeroSkinLevelUp_Small(account.Host, null, 401);
            if (pet != null)
                AccountGame.Send.PetLevelUp(account.Host, null, pet.id);
            account.Settle();
        }
        account.SignIn();
        account.LoadAll();
    }
}
