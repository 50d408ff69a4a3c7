using Protocol;
using Tables;

namespace Server;

/// <summary>
/// One hero as he is stored. "unlock" is 1 once the player has him, and "skin" is the one that he wears.
/// </summary>
public sealed class Hero
{
    public int heroId,
        grade,
        lv = 1,
        unlock;
    public List<int> Skins = [];
    public int skin;
}

/// <summary>The heroes by their ids, and the one who fights.</summary>
public sealed class HeroesState
{
    public SortedDictionary<int, Hero> Heroes = [];
    public int Used;
}

/// <summary>Heroes with their levels, grades and skins.</summary>
public sealed class Heroes(Player player) : Feature(player)
{
    HeroesState State => player.Get<HeroesState>();

    Hero Of(int id)
    {
        Known(Tables._heroConfig.GetInfo(id));
        if (State.Heroes.TryGetValue(id, out var hero))
            return hero;
        var skin = Known(Tables._HeroSkinConfig.GetHeroSkinIdList(id).FirstOrDefault()).skinId;
        return State.Heroes[id] = new Hero
        {
            heroId = id,
            Skins = [skin],
            skin = skin,
        };
    }

    Hero Unlocked(int id)
    {
        var hero = Known(State.Heroes.GetValueOrDefault(id));
        Require(hero.unlock == 1, ServerError.WrongState);
        return hero;
    }

    /// <summary>Grants a hero. One that the player has already comes as pieces.</summary>
    internal void Add(int id)
    {
        var hero = Of(id);
        if (hero.unlock == 1)
            Bag.Gain(Tables._heroConfig.GetInfo(id)!.pieceId, HeroRules.PiecesForASecond);
        else
            Unlock(hero);
    }

    void Unlock(Hero hero)
    {
        hero.unlock = 1;
        hero.grade = 1;
        hero.lv = 1;
        if (State.Used == 0)
            State.Used = hero.heroId;
        OwnPortrait(hero);
    }

    void OwnPortrait(Hero hero) => new Profile(player).OwnFor(AvatarLock.Item, hero.heroId);

    /// <summary>Gives the portraits of all unlocked heroes. Tokens once unlocked a hero without his.</summary>
    internal void OwnPortraits()
    {
        foreach (var hero in State.Heroes.Values)
            if (hero.unlock == 1)
                OwnPortrait(hero);
    }

    /// <summary>Grants a skin. One that the player has already comes as diamonds.</summary>
    internal void AddSkin(int id)
    {
        var hero = Of(Known(Tables._HeroSkinConfig.GetInfo(id)).heroId);
        if (hero.Skins.Contains(id))
            Bag.Gain(Item.Diamonds, Tables._itemConfig.GetInfo(id)?.DiamondsForDouble ?? 0);
        else
            hero.Skins.Add(id);
    }

    public GetHeroSkinDataReply GetHeroSkinData() =>
        new(
            heroList: State.Heroes.ToDictionary(
                one => one.Key,
                one =>
                {
                    var hero = one.Value;
                    return new HeroState(
                        hero.heroId,
                        hero.grade,
                        hero.lv,
                        hero.unlock,
                        string.Join(',', hero.Skins),
                        hero.skin
                    );
                }
            ),
            heroPart: player
                .Get<Balances>()
                .Items.Where(item =>
                    item.Key
                        is >= Item.FirstHeroPiece
                            and <= Item.LastHeroPiece
                            or >= Item.FirstSkinPiece
                            and <= Item.LastSkinPiece
                )
                .ToDictionary(),
            userHero: State.Used,
            heroCoin: Bag.Have(Item.HeroCoin)
        );

    public void ChangeHeroId(int heroId) => State.Used = Unlocked(heroId).heroId;

    public void ChangeHeroSkinId(int heroId, int skinId)
    {
        var hero = Known(State.Heroes.GetValueOrDefault(heroId));
        Require(hero.Skins.Contains(skinId), ServerError.NoSuchId);
        hero.skin = skinId;
    }

    public OneItemReply HeroSkinLevelUp_Grade(int heroId)
    {
        var hero = Unlocked(heroId);
        var row = Known(Tables._heroConfig.GetInfo(heroId));
        Require(hero.grade < row.heroGrade.Count && hero.grade <= HeroRules.LastRaisedGrade, ServerError.Limit);
        Require(hero.lv == row.levelLimit[hero.grade - 1], ServerError.WrongState);
        var price = Bag.Pay(row.pieceId, row.costNum[hero.grade]);
        hero.grade++;
        return new(price);
    }

    public OneItemReply HeroSkinLevelUp_Small(int heroId)
    {
        var hero = Unlocked(heroId);
        var row = Known(Tables._heroConfig.GetInfo(heroId));
        Require(hero.lv < row.levelLimit[hero.grade - 1], ServerError.Limit);
        var price = Bag.Pay(Item.HeroCoin, Known(Tables._heroLevelConfig.GetInfo(hero.lv)).costNum);
        hero.lv++;
        return new(price);
    }

    public OneItemReply HeroUnlocked_Normal(int heroId)
    {
        var hero = Of(heroId);
        var row = Known(Tables._heroConfig.GetInfo(heroId));
        Require(hero.unlock != 1, ServerError.NothingToDo);
        var price = Bag.Pay(row.pieceId, row.costNum[0]);
        Unlock(hero);
        return new(price);
    }

    public OneItemReply HeroUnlocked_Skin(int heroId, int skinId)
    {
        var skin = Known(Tables._HeroSkinConfig.GetInfo(skinId));
        Require(skin.heroId == heroId, ServerError.NoSuchId);
        var hero = Of(heroId);
        Require(!hero.Skins.Contains(skinId), ServerError.NothingToDo);
        var price = Bag.Pay(skin.skinPieceId, skin.costNum);
        hero.Skins.Add(skinId);
        return new(price);
    }
}
