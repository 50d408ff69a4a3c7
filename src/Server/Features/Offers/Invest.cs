using Protocol;
using Tables;

namespace Server;

/// <summary>What is bought and claimed on one page of the bank.</summary>
public sealed class InvestPage
{
    public int FirstLogin; // the count of login days at the first purchase
    public Dictionary<int, int> Claimed = []; // days claimed, by bought block
}

/// <summary>The pages of the bank, by their numbers.</summary>
public sealed class InvestState
{
    public Dictionary<int, InvestPage> Pages = Enumerable
        .Range(1, InvestRules.Pages)
        .ToDictionary(page => page, _ => new InvestPage());
}

/// <summary>Investments pay something back on each login day.</summary>
public sealed class Invest(Player player) : Feature(player), ISells
{
    InvestPage Page(int page) => Known(player.Get<InvestState>().Pages.GetValueOrDefault(page));

    // Each login day opens the page's sale again, also after the last day that pays out.
    int Days(int page) =>
        Page(page) is { Claimed.Count: > 0 } state ? player.Get<SignInDays>().Logins - state.FirstLogin + 1 : 0;

    public GetInvestBankDataReply GetInvestBankData()
    {
        var pages = new GetInvestBankDataReply();
        foreach (var (id, page) in player.Get<InvestState>().Pages)
            pages[id] = new(
                Days(id),
                Enumerable
                    .Range(1, InvestRules.Blocks)
                    .ToDictionary(
                        block => block,
                        block => new InvestBankBlock(
                            days: page.Claimed.GetValueOrDefault(block),
                            buy: page.Claimed.ContainsKey(block) ? 1 : 0
                        )
                    )
            );
        return pages;
    }

    public ItemsReply GetInvestBankReward(int days, int type, int investId)
    {
        Require(Page(type).Claimed.TryGetValue(investId, out var claimed), ServerError.WrongState);
        var last = new[] { days, Days(type), Tables._InvestConfig.GetMaxDay(type) }.Min();
        Require(last > claimed, ServerError.NothingToDo);
        Page(type).Claimed[investId] = last;
        var awards = Enumerable
            .Range(claimed + 1, last - claimed)
            .SelectMany(day => (Tables._InvestConfig.GetInfo(type, investId, day)?.awardList ?? []).ToItems());
        return new(Bag.Gain(ItemLists.Sum(awards)));
    }

    public ItemsReply BuyInvestBank_Diamond(int type, int investId)
    {
        var first = Known(Tables._InvestConfig.GetInfo(type, investId, 1));
        Require(first.payType == InvestPayType.Diamonds, ServerError.WrongState);
        Require(!Page(type).Claimed.ContainsKey(investId), ServerError.NothingToDo);
        var price = Bag.Pay(Item.Diamonds, first.price);
        Buy(first);
        return new([price]);
    }

    void Buy(InvestInfo first)
    {
        var page = Page(first.pageId);
        if (page.Claimed.Count == 0)
            page.FirstLogin = player.Get<SignInDays>().Logins;
        page.Claimed.TryAdd(first.blockId, 0);
    }

    Offer? ISells.Offer(int payId)
    {
        if (
            Tables._InvestConfig.Rows.Find(row =>
                row.payType == InvestPayType.Money && row.price == payId && row.days == 1
            )
            is not { } first
        )
            return null;
        return new Offer([], SoldOutIf(Page(first.pageId).Claimed.ContainsKey(first.blockId)), Paid: () => Buy(first));
    }
}
