using Protocol;
using Tables;

namespace Server;

public sealed class StaminaState
{
    public int Amount = -1; // -1: never touched, full
    public DateTimeOffset Since; // the moment at which the amount was right
}

public sealed class StaminaExchanges
{
    public int Videos,
        Diamonds;
}

/// <summary>Runs cost stamina. It grows back by itself up to the maximum; gifts may go beyond.</summary>
public sealed class Stamina(Player player) : Feature(player)
{
    StaminaExchanges Exchanges => player.Daily<StaminaExchanges>();

    public int Max => Common.maxStrength;
    public int Amount => Present().Amount;
    public int SecondsToNext =>
        Present() is { } present && present.Amount < Max ? Math.Max(1, player.Seconds(present.Since + Step)) : 0;
    public int VideosLeft => Math.Max(0, Common.strengthAdBuyNum - Exchanges.Videos);
    public int DiamondsLeft => Math.Max(0, Common.strengthBuyNum - Exchanges.Diamonds);

    TimeSpan Step => TimeSpan.FromSeconds(Common.strengthRecoverTime);

    (int Amount, DateTimeOffset Since) Present()
    {
        var state = player.Get<StaminaState>();
        if (state.Amount < 0)
            return (Max, Now);
        if (state.Amount >= Max)
            return (state.Amount, Now);
        var grown = (int)Math.Clamp((Now - state.Since) / Step, 0, Max - state.Amount);
        return state.Amount + grown >= Max ? (Max, Now) : (state.Amount + grown, state.Since + grown * Step);
    }

    internal void Add(int number)
    {
        var state = player.Get<StaminaState>();
        var (amount, since) = Present();
        state.Amount = (int)Math.Clamp((long)amount + number, 0, int.MaxValue);
        state.Since = since;
    }

    internal void Pay(int number)
    {
        Require(Amount >= number, ServerError.Balance);
        Take(number);
    }

    /// <summary>Takes as much as there is, for a run that has already begun.</summary>
    internal void Take(int number)
    {
        number = Math.Min(number, Amount);
        Add(-number);
        Progress.Count(TaskKind.Stamina, number);
    }

    public object PowerExchange(int type)
    {
        Require(type is PaidBy.Video or PaidBy.Diamonds, ServerError.Unreadable);
        if (type == PaidBy.Video)
        {
            Require(VideosLeft > 0, ServerError.Limit);
            Exchanges.Videos++;
            Add(Math.Clamp(Max - Amount, 0, Common.strengthAdBuyValue));
            Progress.Count(TaskKind.Videos);
        }
        else
        {
            Require(DiamondsLeft > 0, ServerError.Limit);
            Bag.Pay(Item.Diamonds, Common.strengthBuyPay);
            Exchanges.Diamonds++;
            Add(Common.strengthBuyValue);
        }
        return new { buyStrengthAdCnt = VideosLeft, buyDiamondCnt = DiamondsLeft };
    }

    public object RedPointCheck() =>
        new
        {
            maxStrength = Max,
            strength = Amount,
            strengthSeconds = SecondsToNext,
        };
}
