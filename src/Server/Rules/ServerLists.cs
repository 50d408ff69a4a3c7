using System.Text.Json;

namespace Server;

public sealed record MailText(
    Dictionary<string, string> Title,
    Dictionary<string, string> Content,
    List<IdNum> Items,
    bool NeedsVideo = false
);

public sealed record SecretOffer(int Item, int Number, int Price, int Weight = 10, int FromStage = 1);

public sealed record SurpriseDay(int id, int num, int value);

/// <summary>Goods, waits and letters that only the server knows: content/server/lists.json.</summary>
public sealed class ServerLists
{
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

    public static ServerLists Shipped => shipped.Value;

    public int ModuleDiamonds { get; init; }
    public int FirstChest { get; init; } // what the free chest of a new account holds
    public int ChestVideosADay { get; init; }
    public int ChestVideoWait { get; init; } // seconds
    public List<int> FreeBoxWaits { get; init; } = []; // seconds, one for each box of a day
    public List<IdNum> FreeBox { get; init; } = []; // besides an hour of idle gold
    public Dictionary<int, int> TimedBoxGold { get; init; } = [];
    public List<SurpriseDay> SurpriseDays { get; init; } = [];
    public IdNum WheelBase { get; init; }
    public List<IdNum> LeaderboardBox { get; init; } = [];
    public int SecretPlaces { get; init; }
    public List<SecretOffer> SecretShop { get; init; } = [];
    public List<int> SecretDiscounts { get; init; } = []; // tenths of the price
    public int HealItem { get; init; }
    public int HealPrice { get; init; }
    public Dictionary<string, List<IdNum>> Codes { get; init; } = [];
    public Dictionary<int, MailText> Mails { get; init; } = [];
}
