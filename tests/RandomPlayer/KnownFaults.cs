namespace Tests;

/// <summary>
/// Faults that are known and not yet mended, by the beginning of their line: the random player passes over them.
/// Whoever mends one takes it off, and this file goes with its last entry.
/// </summary>
static class KnownFaults
{
    static readonly string[] all = [];

    public static bool Has(string fault) => all.Any(fault.StartsWith);
}
