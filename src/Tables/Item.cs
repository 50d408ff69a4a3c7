namespace Tables;

/// <summary>The ids of the items that rules name. Every item, these included, is a row of ItemConfig.tsv.</summary>
public static class Item
{
    public const int Diamonds = 1;
    public const int Gold = 2;
    public const int SilverKey = 3;
    public const int GoldKey = 4;
    public const int TalentPoints = 5;
    public const int Stamina = 6;
    public const int Experience = 7;
    public const int ActivityPoints = 8;
    public const int SevenScore = 9;
    public const int StarKey = 10;

    /// <summary>The tokens of the activity event.</summary>
    public const int ActivityScore = 11;
    public const int HeroCoin = 12;
    public const int Essence = 13;
    public const int PetKey = 16;
    public const int Ticket = 17;

    /// <summary>The range of the blueprints, one for each slot of the gear.</summary>
    public const int FirstBlueprint = 101;
    public const int LastBlueprint = 106;

    /// <summary>
    /// The first of the items that lie on the field in a run; they go on to <see cref="HeavyLootBag"/>.
    /// </summary>
    public const int SmallGem = 200;
    public const int OrangeGem = 203;
    public const int Bomb = 204;
    public const int Chicken = 205;
    public const int Magnet = 206;
    public const int Coins = 207;
    public const int BagOfGold = 208;
    public const int SmallTreasure = 209;
    public const int Treasure = 210;
    public const int GreatTreasure = 211;
    public const int Meal = 212;
    public const int Sprint = 213;
    public const int Frost = 214;
    public const int FlameThrower = 215;
    public const int FallingStar = 216;
    public const int LootBag = 2001;
    public const int HeavyLootBag = 2002;

    /// <summary>The range of the tokens that unlock and promote heroes.</summary>
    public const int FirstHeroPiece = 301;
    public const int LastHeroPiece = 399;
    public const int FirstHero = 401;
    public const int LastHero = 499;
    public const int FirstAvatar = 601;
    public const int LastAvatar = 699;
    public const int FirstFrame = 701;
    public const int LastFrame = 799;
    public const int FirstSkinPiece = 30101;
    public const int LastSkinPiece = 39999;
    public const int FirstSkin = 40101;
    public const int LastSkin = 49999;

    /// <summary>The range of the pets. Not every id in it has a row, and the same holds for gear.</summary>
    public const int FirstPet = 20000;
    public const int LastPet = 29999;
    public const int FirstEquipment = 1010000;
    public const int LastEquipment = 1070000;

    /// <summary>The first of the timed boxes, which go on to <see cref="LastTimedBox"/>.</summary>
    public const int WoodenBox = 501;
    public const int IronBox = 502;
    public const int SilverBox = 503;
    public const int GoldenBox = 504;
    public const int LastTimedBox = 510;

    /// <summary>The pet tree's experience. It flies to its counter as an item does, but has no row.</summary>
    public const int TreeExperience = 997;

    /// <summary>The score of opened chests. It flies to its counter as an item does, but has no row.</summary>
    public const int ChestScore = 998;

    /// <summary>The golden egg's energy. It flies to its counter as an item does, but has no row.</summary>
    public const int EggEnergy = 999;

    /// <summary>The first of the daily challenge's blessings.</summary>
    public const int FirstBuff = 8001;

    /// <summary>The first of the daily challenge's curses.</summary>
    public const int FirstDebuff = 9001;

    /// <summary>How many blessings there are, and how many curses.</summary>
    public const int BuffKinds = 6;
}
