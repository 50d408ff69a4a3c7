using Tables;
using Tests;
using static Game.Holdings;

namespace Bench;

/// <summary>A run that is to be played: with what, where, and with which dice.</summary>
sealed record Sortie(Outfit Outfit, Enums.StageType Mode, int Stage, int Seed)
{
    /// <summary>A run of the stage that the account has reached.</summary>
    public Sortie(Outfit outfit, int seed)
        : this(outfit, Enums.StageType.Normal, outfit.Stage, seed) { }

    /// <summary>Begins it on this thread.</summary>
    public TestRun Begin() => TestRun.Fight(Stage, Seed, Mode, Prepare);

    // Seeds in a row go through every pair of the daily challenge's curse and blessing.
    void Prepare()
    {
        Outfit.PutOn();
        var curse = Item.FirstDebuff + Seed % Item.BuffKinds;
        var blessing = Item.FirstBuff + (Seed + Seed / Item.BuffKinds) % Item.BuffKinds;
        Account.GetDailyBuffEntryList().AddRange([curse, blessing]);
    }
}
