namespace Server;

public static class Chance
{
    // One of the list, the heavier the likelier. At least one weight is above 0.
    public static T Pick<T>(this Random random, IReadOnlyList<T> list, Func<T, int> weight)
    {
        var at = random.Next(Math.Max(1, list.Sum(weight)));
        foreach (var thing in list)
            if ((at -= weight(thing)) < 0)
                return thing;
        return list[^1];
    }

    public static T Pick<T>(this Random random, IReadOnlyList<T> list) => list[random.Next(list.Count)];

    // The position, by chances that add up to a hundred.
    public static int PickChance(this Random random, IEnumerable<string> percents)
    {
        var chances = percents
            .Select((text, i) => (i, weight: int.Parse(text, System.Globalization.CultureInfo.InvariantCulture)))
            .ToList();
        return random.Pick(chances, chance => chance.weight).i;
    }
}
