using Protocol;
using Tables;

namespace Server;

/// <summary>Everything that the account owns in numbers.</summary>
public sealed class Balances
{
    /// <summary>The numbers by item id.</summary>
    public Dictionary<int, int> Items = [];
}

/// <summary>What the player owns in numbers, and the one way in which things are granted.</summary>
public sealed class Bag(Player player)
{
    Dictionary<int, int> Items => player.Get<Balances>().Items;

    /// <summary>How many of an item the player has.</summary>
    public int Have(int item) => Items.GetValueOrDefault(item);

    /// <summary>
    /// Takes a price, or ends the command when the player cannot pay it. Returns the price, which many replies name.
    /// </summary>
    public IdNum Pay(int item, int price)
    {
        if (Have(item) < price)
            throw new Refusal(ServerError.Balance);
        Take(item, price);
        return new(item, price);
    }

    /// <summary>
    /// Takes as much of a price as the player has, for something that has already happened on the device.
    /// </summary>
    public void Take(int item, int price)
    {
        var taken = Math.Min(price, Have(item));
        Items[item] = Have(item) - taken;
        if (item == Item.Diamonds)
            new Progress(player).Count(TaskKind.Diamonds, taken);
    }

    /// <summary>Grants a table's awards, so many times over, and returns what to tell the game.</summary>
    public List<IdNum> Gain(List<AwardClassInfo> awards, int times = 1) => Gain(awards.ToItems(times));

    /// <summary>
    /// Grants items and returns what to tell the game, which never has an entry without an item or a number.
    /// </summary>
    public List<IdNum> Gain(IEnumerable<IdNum> items)
    {
        var gained = items.Where(item => item is { id: > 0, num: > 0 }).ToList();
        foreach (var item in gained)
            Gain(item.id, item.num);
        return gained;
    }

    /// <summary>Grants so many of an item to the feature that keeps it, and returns what to tell the game.</summary>
    public List<IdNum> Gain(int id, int num)
    {
        switch (id)
        {
            case Item.Stamina:
                new Stamina(player).Add(num);
                break;
            case Item.ActivityScore:
                new Activity(player).AddScore(num);
                break;
            case Item.ActivityPoints:
                break; // the tasks count these themselves
            case <= Item.HeroCoin or Item.Essence or Item.PetKey or Item.Ticket:
            case >= Item.FirstBlueprint and <= Item.LastBlueprint:
            case >= Item.FirstHeroPiece and <= Item.LastHeroPiece:
            case >= Item.FirstSkinPiece and <= Item.LastSkinPiece:
                Items[id] = (int)Math.Min((long)Have(id) + num, int.MaxValue);
                break;
            case >= Item.FirstHero and <= Item.LastHero:
                for (var i = 0; i < num; i++)
                    new Heroes(player).Add(id);
                break;
            case >= Item.FirstAvatar and <= Item.LastFrame:
                new Profile(player).Own(id);
                break;
            case >= Item.FirstPet and <= Item.LastPet:
                for (var i = 0; i < num; i++)
                    new Pets(player).Add(id);
                break;
            case >= Item.FirstSkin and <= Item.LastSkin:
                for (var i = 0; i < num; i++)
                    new Heroes(player).AddSkin(id);
                break;
            case >= Item.FirstEquipment and <= Item.LastEquipment:
                for (var i = 0; i < num; i++)
                    new Equipment(player).Add(id);
                break;
        }
        new Profile(player).OwnFor(AvatarLock.Item, id);
        return [new(id, num)];
    }
}

/// <summary>The counter behind the unique ids of pieces, pets, boxes and letters.</summary>
public sealed class Ids
{
    /// <summary>The last id that was given out.</summary>
    public int Last;
}

/// <summary>What the tables list as awards, as the items of a reply.</summary>
static class ItemLists
{
    /// <summary>A table's awards as items, so many times over.</summary>
    public static List<IdNum> ToItems(this List<AwardClassInfo> awards, int times = 1) =>
        awards.ConvertAll(award => new IdNum(award.itemId, award.number * times));

    /// <summary>One entry for each item, in the order in which they first occur.</summary>
    public static List<IdNum> Sum(this IEnumerable<IdNum> items) =>
        [.. items.GroupBy(item => item.id, (id, items) => new IdNum(id, items.Sum(item => item.num)))];
}
