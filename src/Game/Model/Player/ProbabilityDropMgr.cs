using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// The one way in which a change of an item's number reaches the account, and the weighted draws of the battle's loot.
/// </summary>
public sealed class ProbabilityDropMgr : Model<ProbabilityDropMgr>
{
    /// <summary>Raised after every gain or cost of an item.</summary>
    public readonly Signal OnRefreshPoropItem = new();

    ItemConfig itemConfig = null!;
    ProbabilityConfig probabilityConfig = null!;

    public ProbabilityDropMgr() => LoadingConfigData();

    /// <summary>Takes the tables from their holder: at creation, and again whenever they have been replaced.</summary>
    public void LoadingConfigData()
    {
        itemConfig = Config._itemConfig;
        probabilityConfig = Config._probabilityConfig;
    }

    /// <summary>
    /// Books a gain or, with a negative number, a cost. The item's id alone decides which model gets it.
    /// </summary>
    public void ItemObtain(PropItem item, string scene_id)
    {
        var id = item.itemId;
        var num = item.number;
        if (id <= 0)
            return;
        switch (id)
        {
            case Item.Diamonds:
                Currencies.AddCurrency(Enums.CurrencyType.Diamond, num, scene_id);
                break;
            case Item.Gold:
                Currencies.AddCurrency(Enums.CurrencyType.Gold, num, scene_id);
                break;
            case Item.SilverKey:
                Currencies.AddCurrency(Enums.CurrencyType.WhiteKey, num, scene_id);
                break;
            case Item.GoldKey:
                Currencies.AddCurrency(Enums.CurrencyType.YellowKey, num, scene_id);
                break;
            case Item.TalentPoints:
                Currencies.AddCurrency(Enums.CurrencyType.Talent, num, scene_id);
                break;
            case Item.Stamina:
                Stamina.AddPow(num, isProp: true, scene_id);
                break;
            case Item.Experience:
                Account.AddExp(num, scene_id);
                break;
            case Item.SevenScore:
                Week.AddCurScore(num);
                break;
            case Item.StarKey:
                Currencies.AddCurrency(Enums.CurrencyType.SBoxKey, num, scene_id);
                break;
            case Item.ActivityScore:
                Shop.AddActivitySecore(num);
                break;
            case Item.HeroCoin:
                Account.AddHeroCoin(num, scene_id);
                break;
            case Item.Essence:
                Pets.AddPetPiece(num, scene_id);
                break;
            case Item.PetKey:
                Currencies.AddCurrency(Enums.CurrencyType.PetBoxKey, num, scene_id);
                break;
            case Item.Ticket:
                Raffle.AddTicket(num);
                break;
            case >= Item.FirstBlueprint and <= Item.LastBlueprint:
                Bag.AddDrawing(id, num, scene_id);
                break;
            case >= Item.FirstHeroPiece and <= Item.LastHeroPiece or >= Item.FirstSkinPiece and <= Item.LastSkinPiece:
                Account.AddHeroPiece(id, num, scene_id);
                break;
            case >= Item.FirstHero and <= Item.LastHero:
                Account.AddHero(id, num);
                break;
            case >= Item.FirstAvatar and <= Item.LastAvatar:
                Account.AddRoleAvatarId(Enums.AvatarType.Avatar, id);
                break;
            case >= Item.FirstFrame and <= Item.LastFrame:
                Account.AddRoleAvatarId(Enums.AvatarType.AvatarFrame, id);
                break;
            case >= Item.FirstPet and <= Item.LastPet:
                Pets.AddPet(id, num);
                break;
            case >= Item.FirstSkin and <= Item.LastSkin:
                Account.AddHeroSkin(id, num);
                break;
            case >= Item.FirstEquipment and <= Item.LastEquipment:
                for (var i = 0; i < num; i++)
                    Bag.AddEquipment(id);
                break;
        }
        Account.NewAvatarIdCheckIn(AvatarLock.Item, id);
        OnRefreshPoropItem.Raise();
    }

    /// <summary>Books all gains that a reply lists, and returns them for the award tip.</summary>
    public List<PropItem> Gain(IEnumerable<IdNum> items, string scene_id) =>
        Grant(items.Where(item => item is { id: not 0, num: > 0 }).Props(), scene_id);

    /// <summary>Books items that were read before, and returns them.</summary>
    public List<PropItem> Grant(List<PropItem> gains, string scene_id)
    {
        foreach (var item in gains)
            ItemObtain(item, scene_id);
        return gains;
    }

    /// <summary>Books the gains of a reply that can be read as an <see cref="ItemsReply"/>, and returns them.</summary>
    public List<PropItem> GainOf(Json reply, string scene_id) => Gain(reply.As<ItemsReply>().items, scene_id);

    /// <summary>Books a reply whose one list of items is its costs.</summary>
    public void SpendOf(Json reply, string scene_id) => Spend(reply.As<ItemsReply>().items, scene_id);

    /// <summary>Books all costs that a reply lists; it names them as positive numbers.</summary>
    public void Spend(IEnumerable<IdNum> items, string scene_id)
    {
        foreach (var item in items)
            Spend(item.id, item.num, scene_id);
    }

    /// <summary>Books a price that the game knows by itself, once the server has accepted the purchase.</summary>
    public void Spend(int itemId, int number, string scene_id) =>
        ItemObtain(new() { itemId = itemId, number = -number }, scene_id);

    /// <summary>Draws one entry of a loot row, or none. The entry is the table's own and must not be changed.</summary>
    public PropItem? GetPropItem(int probability) => probabilityConfig.GetInfo(probability)?.content.PrintPropItem();

    /// <summary>Draws from a loot row, and opens what is drawn until only plain items are left.</summary>
    public List<PropItem> GetPropItemByProbabilityId(int probability) =>
        GetPropItem(probability) is { } item ? EmployPropItem([item]) : [];

    /// <summary>Replaces every item that holds others by a draw of its contents, until none is left.</summary>
    public List<PropItem> EmployPropItem(List<PropItem> items)
    {
        const int mostLayers = 32; // rows that open each other would go on for ever
        for (var layer = 0; items.Exists(IsClosed); layer++)
        {
            if (layer == mostLayers)
            {
                Log.Info($"loot that opens itself: {items.Find(IsClosed)!.itemId}");
                return items.FindAll(item => !IsClosed(item));
            }
            var opened = new List<PropItem>();
            foreach (var item in items)
                if (!IsClosed(item))
                    opened.Add(item);
                else if (GetPropItem(item.itemId) is { itemId: not 0 } content)
                    opened.Add(content);
            items = opened;
        }
        return items;

        bool IsClosed(PropItem item) => itemConfig.GetInfo(item.itemId)?.useType == Enums.UseType.Employ;
    }
}

/// <summary>Draws from the loot rows of ProbabilityConfig.tsv.</summary>
public static class LootDraw
{
    /// <summary>Draws one entry by weight. An entry without weight never comes.</summary>
    public static PropItem? PrintPropItem(this PropItemContent content)
    {
        float sum = 0;
        foreach (var item in content.itemList)
            sum += item.weight;
        while (sum > 0)
        {
            var left = Chances.Instance.Loot.Between(0f, sum);
            foreach (var item in content.itemList)
            {
                if (left < item.weight)
                    return item;
                left -= item.weight;
            }
            // The draw fell on the very end of the range.
        }
        return null;
    }
}
