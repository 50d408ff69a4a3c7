using System.Text.Json.Nodes;
using Engine;
using Game;
using Tables;

namespace Tests;

// All that the game holds of an account, to be compared with what the server says after another sign-in.
public static class HeldAccount
{
    // Only the server counts progress; the game learns of it when a page asks. What was claimed must be right at once.
    static readonly string[] progress =
    [
        "TaskDataMgr.dailyTaskDic",
        "TaskDataMgr.achievementDic",
        "SevenDayDataMgr.taskRecordList",
        "ShopDataMgr.acTaskDic",
        "RaffleDataMgr.rtrDic",
    ];
    static readonly string[] counted = ["curValue", "num"],
        states = ["statue", "state", "stateId"];

    // Shown once, counted for analytics, or told by a page of its own.
    static readonly string[] passing =
    [
        "rewardItemList",
        "avatarList",
        "avatarFrameList",
        "userLevel",
        "before",
        "multiple",
    ];

    // Compared piece by piece, or new with every look.
    static readonly string[] apart =
    [
        "EquipmentDataMgr.bag",
        "PetDataMgr.bag",
        "PetDataMgr.addPetNum",
        "ShopDataMgr.secretShopDic",
        "PaidLeaderboardMgr.rewardItemList",
    ];

    public static SortedDictionary<string, string> Read()
    {
        var held = new SortedDictionary<string, string>();
        foreach (var (name, value) in AccountGame.Snapshot())
        {
            if (apart.Contains(name))
                continue;
            held[name] = Tidy(JsonNode.Parse(value), progress.Contains(name))?.ToJsonString() ?? "";
        }
        // The new player's week counts no money once it is over.
        if (SevenDayDataMgr.Instance.GetRemainTime() == 0)
            held.Remove("SevenDayDataMgr.accumulatedRecharge");
        // Won pets and pieces get their numbers with the next list.
        held["room for pets"] = PetDataMgr.Instance.ResidueCellNum().ToString();
        foreach (var piece in EquipmentDataMgr.Instance.GetEquipmentDic().Values)
            held["piece " + piece.id] = Json.Write(piece);
        foreach (var pet in PetDataMgr.Instance.GetAllPet().Values)
            held["pet " + pet.id] = Json.Write(pet);
        return held;
    }

    // Lists of numbers and keyed records have no order.
    static JsonNode? Tidy(JsonNode? node, bool isProgress)
    {
        if (node is JsonArray list)
            return new JsonArray([
                .. list.Select(item => Tidy(item, isProgress))
                    .OrderBy(item => item is JsonValue ? item.ToJsonString() : ""),
            ]);
        if (node is not JsonObject record)
            return node?.DeepClone();
        return new JsonObject(
            record
                .Where(field =>
                    !passing.Contains(field.Key)
                    && !(isProgress && counted.Contains(field.Key))
                    && !(isProgress && states.Contains(field.Key) && (int)field.Value! < ClaimState.Claimed)
                )
                .OrderBy(field => field.Key)
                .Select(field => KeyValuePair.Create(field.Key, Tidy(field.Value, isProgress)))
        );
    }

    public static string Differences(SortedDictionary<string, string> has, SortedDictionary<string, string> should) =>
        string.Join(
            "\n",
            has.Where(field => field.Value != should.GetValueOrDefault(field.Key))
                .Select(field => $"{field.Key}\n  has    {field.Value}\n  should {should.GetValueOrDefault(field.Key)}")
        );
}
