/*
 * Checks that a Rough makes replies late and out of order, and that its seed repeats them. Each
 * test plays a ScreenGame with a Rough, sends its requests and lets Settle run until no reply is
 * on its way before it looks at the outcome.
 */
using Game;
using Tables;
using static Game.Holdings;

namespace Tests;

// The nets are only worth what their world is: it must be as rough as it says, and the same each time.
public sealed class RoughWorldTests
{
    [Fact]
    public void Answers_overtake_each_other_and_the_same_seed_gives_the_same_order()
    {
        var order = Arrivals(seed: 4);

        // Sorting changes nothing when replies come in the order sent, so a difference means that
        // at least one overtook another.
        Assert.NotEqual(order.Select(reply => reply.Sent).Order(), order.Select(reply => reply.Sent));
        // The pairs hold times as well, so the delays must repeat and not only the order.
        Assert.Equal(order, Arrivals(seed: 4));

        static List<(int Sent, double Time)> Arrivals(int seed)
        {
            using var game = ScreenGame.FirstStart(seed);
            game.UntilMainScene();
            var arrivals = new List<(int, double)>();
            foreach (var sent in Enumerable.Range(0, 20))
                Engine.Web.Get(
                    game.Account.Host,
                    "http://server/nothing",
                    _ => arrivals.Add((sent, game.World.Clock.RealTime))
                );
            game.Settle();
            return arrivals;
        }
    }

    [Fact]
    public void Now_and_then_a_reply_hangs_so_long_that_the_game_hears_later_ones_first()
    {
        using var game = new ScreenGame().Roughen();
        var heard = new List<int>();
        // Two draws in a hundred may take up to 4 seconds, which makes about six among 300.
        foreach (var sent in Enumerable.Range(0, 300))
            AccountGame.Send.GetVipData(game.Account.Host, _ => heard.Add(sent));
        game.Settle();

        Assert.Equal(300, heard.Count);
        Assert.NotEqual(heard.Order(), heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_arrives_late_and_is_still_there_after_the_next_start(bool isKilled)
    {
        using var game = new ScreenGame().Roughen();
        var before = Diamonds();
        WindowNodeControl.Instance.CreateOrder(101, delivery => Items.GainOf(delivery, "test"));
        game.Settle();
        var bought = Diamonds();
        // Without this, a delivery that never came would pass, the balance being equal before and
        // after the restart.
        Assert.True(bought > before);

        game.Reopen(isKilled);
        // Reopen returns before the main scene's data has come.
        game.Settle();
        Assert.Equal(bought, Diamonds());

        static int Diamonds() => Currencies.GetCurrencyByType(Enums.CurrencyType.Diamond);
    }
}
