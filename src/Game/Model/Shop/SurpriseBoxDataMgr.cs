using Engine;
using Tables;

namespace Game;

/// <summary>The surprise box: one a day, rewards for the days on which it was opened, and boxes on sale.</summary>
public sealed class SurpriseBoxDataMgr : Model<SurpriseBoxDataMgr>
{
    public sealed class BoxInfoData
    {
        public int chances; // to make up for a missed day
        public int collectionDays;
        public bool hasRestarted; // the days may start anew only once in an event
        public int pickupStatus; // today's box: 1 ready, 2 taken, 3 to be made up for
        public List<CollectionData> collectionData = [];
        public List<RewardItemData> rewardItemList = []; // of the last box
    }

    public sealed class CollectionData
    {
        public int f_value; // days that it takes
        public int state; // a ClaimState
        public int id,
            num;
    }

    public sealed class PreviewBoxData
    {
        public int boxId;
        public int boxType; // 2 on sale, 3 and 4 come with a bought one
        public int pickupState; // 1 to be had
        public List<SurprisedBoxHave> itemsProbability = [],
            itemsRewardList = [];
        public float price;
    }

    public string boxActivityStart { get; private set; } = "";
    public string boxActivityEnd { get; private set; } = "";
    public BoxInfoData boxInfoData { get; private set; } = new();
    public List<PreviewBoxData> previewBoxData { get; private set; } = [];

    public readonly Signal ActionBack2 = new(); // after every reply with the event's data

    /// <summary>The last answer of <see cref="IsCheckRedPoint"/>.</summary>
    public bool redBool { get; private set; }

    public readonly Signal OnRefreshRedPointAction = new();

    public bool IsRunning => IsBetween(boxActivityStart, boxActivityEnd);

    /// <summary>Whether an event's local time text has come. A time that no reply has set has not.</summary>
    public static bool DateAndNow_Time(string dateString) => SavedDate.Read(dateString) <= Now;

    /// <summary>Whether an event with these two time texts runs now.</summary>
    public static bool IsBetween(string start, string end) => DateAndNow_Time(start) && !DateAndNow_Time(end);

    /// <summary>Takes the event's dates and days, from the sign-in or a new day's first reply.</summary>
    public void LoadingStageData(string start, string end, Json openReward)
    {
        boxActivityStart = start;
        boxActivityEnd = end;
        LoadingDays(openReward);
    }

    /// <summary>Takes the reply to today's box or to a reward for collected days.</summary>
    public void GetBoxStageListBack(Json reply) => LoadingDays(reply);

    /// <summary>Takes the reply to a missed day's box or to starting anew.</summary>
    public void GetAdditionsBoxBack(Json reply) => LoadingDays(reply);

    void LoadingDays(Json reply)
    {
        boxInfoData = new()
        {
            chances = reply["chances"].Int,
            collectionDays = reply["collectionDays"].Int,
            hasRestarted = reply["hasRestarted"] is { IsThere: true, Bool: true },
            pickupStatus = reply["pickupStatus"].Int,
            collectionData =
            [
                .. reply["pickupValues"]
                    .Select(reward => new CollectionData
                    {
                        f_value = reward["value"].Int,
                        state = reward["state"].Int,
                        id = reward["id"].Int,
                        num = reward["num"].Int,
                    }),
            ],
            rewardItemList = reply.Has("items") ? RewardItemData.ReadAll(reply["items"]) : [],
        };
        OnRefreshRedPointAction.Raise();
    }

    public void GetSurpriseBoxDataBack(Json reply)
    {
        List<PreviewBoxData> boxes =
        [
            .. reply["boxs"]
                .Select(box => new PreviewBoxData
                {
                    boxId = box["boxId"].Int,
                    boxType = box["boxType"].Int,
                    pickupState = box["pickupState"].Int,
                    itemsProbability = Contents(box["itemsProbability"]),
                    itemsRewardList = Contents(box["itemsReward"]),
                    price = box["price"].Float,
                }),
        ];
        var chances = reply["chances"].Int;
        var days = reply["collectionDays"].Int;
        var status = reply["pickupStatus"].Int;
        var start = reply["boxActivityStart"].DateString();
        var end = reply["boxActivityEnd"].DateString();

        boxInfoData.chances = chances;
        boxInfoData.collectionDays = days;
        boxInfoData.pickupStatus = status;
        boxActivityStart = start;
        boxActivityEnd = end;
        previewBoxData = boxes;
        boxInfoData.hasRestarted = reply["hasRestarted"] is { IsThere: true, Bool: true };
        ActionBack2.Raise();
        OnRefreshRedPointAction.Raise();
    }

    // The text is "id,num/id,num,chance", or "0" for nothing.
    static List<SurprisedBoxHave> Contents(Json text) =>
        !text.IsThere || text.Text == "0"
            ? []
            : SurprisedBoxHave.ParseAwardClassInfo(Common.ParseCommaStringToString(text.Text, '/'));

    public void BuyBoxBack(Json reply) => boxInfoData.rewardItemList = RewardItemData.ReadAll(reply["items"]);

    public bool IsCheckRedPoint() =>
        redBool =
            boxInfoData.pickupStatus == SurpriseDayState.Ready
            || boxInfoData.collectionData.Exists(reward => reward.state == ClaimState.Done)
            || previewBoxData.Exists(box =>
                box.boxType is SurpriseBoxType.FirstCompanion or SurpriseBoxType.SecondCompanion
                && box.pickupState == BargainState.Offered
            );
}
