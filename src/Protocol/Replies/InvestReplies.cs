namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetInvestBankData"/> with the bank's pages, by their numbers.</summary>
public sealed class GetInvestBankDataReply : Dictionary<int, InvestBankPage>;

/// <summary>One page of the bank.</summary>
/// <param name="totalDays">The login days since the page's first purchase, that day included; 0 before it.</param>
/// <param name="investList">The page's investments, by their blocks.</param>
public sealed record InvestBankPage(int totalDays, Dictionary<int, InvestBankBlock> investList);

/// <summary>One investment.</summary>
/// <param name="days">The last day whose payout is claimed.</param>
/// <param name="buy">1 when it is bought.</param>
public sealed record InvestBankBlock(int days, int buy);
