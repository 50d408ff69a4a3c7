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

    public static ScreenGame Play()
    {
        var game = new ScreenGame();
        var account = game.Account;
        for (var stage = 1; stage <= 10; stage++)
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
            game.World.Step(0);
        }
        CommonParam.Instance.isOpenGuide = false;
        Give(account);
        while (PlayerDataMgr.Instance.IsLevelUpRole())
            account.Do(
                cb => AccountGame.Send.RoleLevelUp(account.Host, cb, null),
                reply =>
                {
                    PlayerDataMgr.Instance.LevelUp();
                    ProbabilityDropMgr.Instance.Gain(reply["rewards"], "test");
                }
            );
        var best = PetDataMgr.Instance.GetAllPet().Values.MaxBy(pet => pet.Row()!.qualityIndex)!;
        account.Do(
            cb => AccountGame.Send.PetFightChange(account.Host, cb, best.id),
            _ => PetDataMgr.Instance.FightUp(best.id)
        );
        return game;
    }

    // Gifts; the hero and one pet come as far as levels alone bring them.
    public static void Give(AccountGame account)
    {
        foreach (var (id, num) in gifts)
            account.Grant(id, num);
        account.LoadAll();
        var pet = PetDataMgr.Instance.GetAllPet().Values.Last(pet => pet.petId == 20102).id;
        for (var level = 1; level < 10; level++)
        {
            AccountGame.Send.HeroSkinLevelUp_Small(account.Host, null, 401);
            AccountGame.Send.PetLevelUp(account.Host, null, pet);
            account.World.Step(0);
        }
        account.SignIn();
        account.LoadAll();
    }
}
