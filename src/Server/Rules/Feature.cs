using System.Globalization;
using Protocol;
using Tables;

namespace Server;

/// <summary>
/// A feature answers commands: each public method is the command of its name in ServerCommand. Its parameters are read
/// by name from the request; what it returns is the data of the reply, null for a reply without.
/// </summary>
public abstract class Feature(Player player)
{
    protected readonly Player player = player;

    protected ConfigTables Tables => player.Tables;
    protected CommonInfo Common => player.Tables._commonConfig.GetInfo();
    protected Clock Clock => player.Clock;
    protected DateTimeOffset Now => player.Now;
    protected Random Random => player.Random;
    protected Bag Bag => new(player);
    protected Progress Progress => new(player);

    /// <summary>Ends the command with this error unless the condition holds.</summary>
    protected static void Require(bool condition, int otherwise)
    {
        if (!condition)
            throw new Refusal(otherwise);
    }

    /// <summary>Ends the command unless this ClaimState says that a reward waits to be taken.</summary>
    protected static void RequireDone(int state)
    {
        Require(state != ClaimState.Claimed, ServerError.NothingToDo);
        Require(state == ClaimState.Done, ServerError.WrongState);
    }

    /// <summary>The items that a row of the pay table lists.</summary>
    protected List<IdNum> AwardsOf(int payId) => IdNum.Of(Known(Tables._payConfig.GetInfo(payId)).awardList);

    /// <summary>The refusal for an <see cref="Offer"/>: the limit's error while it is sold out, else none.</summary>
    protected static int SoldOutIf(bool isSoldOut) => isSoldOut ? ServerError.Limit : 0;

    protected static T Known<T>(T? thing, int otherwise = ServerError.NoSuchId)
        where T : class => thing ?? throw new Refusal(otherwise);

    protected static string Ms(DateTimeOffset? time) =>
        (time?.ToUnixTimeMilliseconds() ?? 0).ToString(CultureInfo.InvariantCulture);
}

/// <summary>So many of an item, as replies say it.</summary>
public readonly record struct IdNum(int id, int num)
{
    public static List<IdNum> Of(List<AwardClassInfo> awards, int times = 1) =>
        awards.ConvertAll(award => new IdNum(award.itemId, award.number * times));
}
