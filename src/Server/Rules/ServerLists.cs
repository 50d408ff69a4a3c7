using System.Text.Json;
using Protocol;

namespace Server;

/// <summary>A letter's title and text by language, what is attached, and whether claiming it takes a video.</summary>
public sealed record MailText(
    Dictionary<string, string> Title,
    Dictionary<string, string> Content,
    List<IdNum> Items,
    bool NeedsVideo = false
);

/// <summary>Goods that the secret shop may draw, at their full price in diamonds.</summary>
public sealed record SecretOffer(int Item, int Number, int Price, int Weight = 10, int FromStage = 1);

/// <summary>A reward of the surprise box: the item, its number, and the days that it takes.</summary>
public sealed record SurpriseDay(int id, int num, int value);

/// <summary>Goods, waits and letters that only the server knows: content/server/lists.json.</summary>
public sealed class ServerLists
{
    /// <summary>The letters that the server sends by itself, as keys of <see cref="Mails"/>.</summary>
    public const int WelcomeMail = 1,
        PassMail = 2,
        RankingMail = 3,
        ActivityMail = 4;

    static readonly JsonSerializerOptions json = new()
    {
        PropertyNameCaseInsensitive = true,
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    static readonly Lazy<ServerLists> shipped = new(() =>
        JsonSerializer.Deserialize<ServerLists>(
            File.ReadAllBytes(Path.Combine(Tables.Shipped.Content, "server", "lists.json")),
            json
        )!
    );

    /// <summary>The lists that came with the game.</summary>
    public static ServerLists Shipped => shipped.Value;

    /// <summary>The diamonds of a feature's one gift for a video.</summary>
    public int ModuleDiamonds { get; init; }

    /// <summary>The item in the free chest of a new account.</summary>
    public int FirstChest { get; init; }

    /// <summary>How often a day each of the two plain chests opens for a video.</summary>
    public int ChestVideosADay { get; init; }

    /// <summary>The seconds between two videos that open a plain chest.</summary>
    public int ChestVideoWait { get; init; }

    /// <summary>The seconds to wait for each free box of a day.</summary>
    public List<int> FreeBoxWaits { get; init; } = [];

    /// <summary>What a free box holds besides an hour of idle gold.</summary>
    public List<IdNum> FreeBox { get; init; } = [];

    /// <summary>The gold in each kind of timed box.</summary>
    public Dictionary<int, int> TimedBoxGold { get; init; } = [];

    /// <summary>The surprise box's rewards for collected days.</summary>
    public List<SurpriseDay> SurpriseDays { get; init; } = [];

    /// <summary>The prize that the lucky wheel multiplies.</summary>
    public IdNum WheelBase { get; init; }

    /// <summary>What the ranking's box holds.</summary>
    public List<IdNum> LeaderboardBox { get; init; } = [];

    /// <summary>How many goods the secret shop shows, the meal included.</summary>
    public int SecretPlaces { get; init; }

    /// <summary>What the secret shop draws from.</summary>
    public List<SecretOffer> SecretShop { get; init; } = [];

    /// <summary>The prices that it draws from, in tenths of the full one.</summary>
    public List<int> SecretDiscounts { get; init; } = [];

    /// <summary>The meal that the secret shop always sells.</summary>
    public int HealItem { get; init; }

    /// <summary>The meal's price in diamonds.</summary>
    public int HealPrice { get; init; }

    /// <summary>What each gift code brings.</summary>
    public Dictionary<string, List<IdNum>> Codes { get; init; } = [];

    /// <summary>The texts of the letters.</summary>
    public Dictionary<int, MailText> Mails { get; init; } = [];
}
