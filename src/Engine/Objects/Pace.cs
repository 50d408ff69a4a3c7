namespace Engine;

/// <summary>
/// Decides for how many refreshes of the display each picture stays. Every second refresh looks smoother than now one
/// and now two, so a machine that is often late gets longer pictures, all of one length.
/// </summary>
public sealed class Pace
{
    /// <summary>The most pictures a second, and how many a late machine is asked for at least.</summary>
    public const int Most = 240,
        Fewest = 30;

    // How many pictures are judged together, and how many of them may be late: a single stall changes nothing.
    const int Sample = 30,
        Forgiven = 3;

    // After so many seconds shorter pictures are tried again; each try in vain doubles them.
    const double FirstPatience = 2,
        LastPatience = 64;

    readonly int shortest;
    double patience = FirstPatience,
        sinceChange;
    int pictures,
        late;
    bool isTrying;

    /// <summary>Begins with the shortest pictures.</summary>
    /// <param name="rate">The display's refreshes a second.</param>
    public Pace(int rate)
    {
        Rate = rate;
        Refreshes = shortest = (rate + Most - 1) / Most;
    }

    /// <summary>The display's refreshes a second.</summary>
    public int Rate { get; }

    /// <summary>For how many of them each picture stays.</summary>
    public int Refreshes { get; private set; }

    /// <summary>For how many seconds each picture stays.</summary>
    public double Length => (double)Refreshes / Rate;

    /// <summary>Learns for how many seconds the last picture really stayed.</summary>
    public void Note(double seconds)
    {
        sinceChange += seconds;
        if (seconds * Rate > Refreshes + .5)
            late++;
        if (++pictures < Sample)
            return;
        var isLate = late > Forgiven;
        pictures = late = 0;
        if (isLate && (Refreshes + 1) * Fewest <= Rate)
        {
            patience = isTrying ? Math.Min(patience * 2, LastPatience) : FirstPatience;
            Change(Refreshes + 1);
            isTrying = false;
        }
        else if (!isLate && sinceChange > patience)
        {
            isTrying = Refreshes > shortest;
            if (isTrying)
                Change(Refreshes - 1);
        }
    }

    void Change(int refreshes)
    {
        Refreshes = refreshes;
        sinceChange = 0;
    }
}
