using Engine;
using Protocol;
using Tables;

namespace Game;

// Cards that pay every day and give privileges while they last.
public partial class ShopDataMgr
{
    /// <summary>How the player stands with one card.</summary>
    public sealed class MonthCardRecord
    {
        public int payId;

        /// <summary>Whether the card is active.</summary>
        public bool isBuyMonthCard;

        /// <summary>The days that it has left.</summary>
        public int dayCardNum;

        /// <summary>Whether today's diamonds are taken.</summary>
        public bool isGetTodayMonthCardAward;
    }

    static readonly int[] cards = [FixedPayIds.MonthCard, FixedPayIds.HighMonthCard, FixedPayIds.WeekCard];

    public Dictionary<int, MonthCardRecord> mCardRecordDic { get; private set; } = [];

    /// <summary>Raised when the cards were loaded, one was bought or its diamonds taken.</summary>
    public readonly Signal OnMonthCardChangeAction = new();

    /// <summary>Replaces the three cards with the server's.</summary>
    public void LoadingMonthData(Json reply)
    {
        var state = reply.As<MonthCardStatueReply>();
        MonthCardRecord[] records =
        [
            new()
            {
                payId = FixedPayIds.MonthCard,
                isBuyMonthCard = state.activeMonthCard1,
                dayCardNum = state.daysMonCard1,
                isGetTodayMonthCardAward = state.pickTodayMonCard1,
            },
            new()
            {
                payId = FixedPayIds.HighMonthCard,
                isBuyMonthCard = state.activeMonthCard2,
                dayCardNum = state.daysMonCard2,
                isGetTodayMonthCardAward = state.pickTodayMonCard2,
            },
            new()
            {
                payId = FixedPayIds.WeekCard,
                isBuyMonthCard = state.activeWeekCard,
                dayCardNum = state.daysWeekCard,
            },
        ];
        mCardRecordDic = records.ToDictionary(card => card.payId);
        Analytics.SetSuperProperties();
        Report("current_monthpass", GetMonthCardState());
        CardsChanged();
    }

    void CardsChanged()
    {
        OnMonthCardChangeAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>Makes an inactive record for a card that has none yet.</summary>
    public void CheckMonthCard(int payId) => mCardRecordDic.TryAdd(payId, new() { payId = payId });

    /// <summary>The card of a pay id. A missing one is made, inactive.</summary>
    public MonthCardRecord GetMonthCardRecord(int payId)
    {
        CheckMonthCard(payId);
        return mCardRecordDic[payId];
    }

    /// <summary>
    /// The cards for the analytics: 1, then a digit for each card that is 1 while it is active, such as 1011.
    /// </summary>
    public int GetMonthCardState() =>
        cards.Aggregate(1, (state, payId) => state * 10 + (GetMonthCardRecord(payId).isBuyMonthCard ? 1 : 0));

    /// <summary>Books a bought card, with all its days.</summary>
    public void BuyMonthCard(int payId)
    {
        var card = GetMonthCardRecord(payId);
        // The week card's days are kept until the high card has run out.
        if (
            payId == FixedPayIds.HighMonthCard
            && GetMonthCardRecord(FixedPayIds.WeekCard) is { isBuyMonthCard: true } week
        )
            week.dayCardNum += CardDays.Month;
        card.isBuyMonthCard = true;
        card.dayCardNum = payId == FixedPayIds.WeekCard ? CardDays.Week : CardDays.Month;
        card.isGetTodayMonthCardAward = false;
        CardsChanged();
    }

    /// <summary>Marks a card's reward of today as taken.</summary>
    public void GetMonthCardAward(int payId)
    {
        GetMonthCardRecord(payId).isGetTodayMonthCardAward = true;
        CardsChanged();
    }

    /// <summary>Whether a card's diamonds or the cards' gift for a video can be taken.</summary>
    public bool CheckMonthCardRedPoint() =>
        !Modules.CheckModuleVideoShow((int)Enums.GameModuleType.MonthCard)
        || mCardRecordDic.Values.Any(card =>
            card.payId != FixedPayIds.WeekCard && card.isBuyMonthCard && !card.isGetTodayMonthCardAward
        );

    /// <summary>Whether the high card stands in for this one: it includes the week card.</summary>
    public bool IsIncludedCard(int payId) =>
        payId == FixedPayIds.WeekCard && GetMonthCardRecord(FixedPayIds.HighMonthCard).isBuyMonthCard;

    // The entries of all active cards for this MonthCardSkillId.
    IEnumerable<AwardClassInfo> Skills(int skillId) =>
        cards
            .Where(payId => GetMonthCardRecord(payId).isBuyMonthCard || IsIncludedCard(payId))
            .SelectMany(payId => _monthConfig.GetInfoByPayId(payId)?.awardList ?? [])
            .Where(skill => skill.itemId == skillId);

    /// <summary>Whether an active card gives this <see cref="MonthCardSkillId"/>.</summary>
    public bool IsActiveMothyCardSkill(int skillId) => Skills(skillId).Any();

    /// <summary>How much of this <see cref="MonthCardSkillId"/> the active cards give together.</summary>
    public int GetAllMothyCardSkill(int skillId) => Skills(skillId).Sum(skill => skill.number);
}
