namespace Server;

/// <summary>Draws from lists.</summary>
public static class Chance
{
    /// <summary>Draws one of a list by weight. At least one weight must be above 0.</summary>
    public static T Pick<T>(this Random random, IReadOnlyList<T> list, Func<T, int> weight)
    {
        var at = random.Next(Math.Max(1, list.Sum(weight)));
        foreach (var thing in list)
            if ((at -= weight(thing)) < 0)
                return thing;
        return list[^1];
    }

    /// <summary>Draws one of a list, each as likely as the other.</summary>
    public static T Pick<T>(this Random random, IReadOnlyList<T> list) => list[random.Next(list.Count)];

    /// <summary>Draws a position in a list of chances that add up to a hundred.</summary>
    public static int PickChance(this Random random, IEnumerable<string> percents)
    {
        var chances = percents
            .Select((text, i) => (i, weight: int.Parse(text, System.Globalization.CultureInfo.InvariantCulture)))
            .ToList();
        return random.Pick(chances, chance => chance.weight).i;
    }
}
