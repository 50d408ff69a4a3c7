/*
 * Boils a screen down to counted pairs of a name and what is shown under it, so that two looks can
 * be compared. Of walks the active elements, Shows puts each into words or drops it, and NameOf
 * says where it belongs. Differences then sets two such counts against each other; position and
 * order play no part.
 */
using System.Text.RegularExpressions;
using Engine;
using Game;

namespace Tests;

/// <summary>What a player reads on a screen: its words, its pictures and marks, and which buttons look live.</summary>
sealed class ScreenReading
{
    // "03:59:10", "5d 11h", "12 min": they run on between two looks.
    static readonly Regex clock = new(
        @"(\d+(:\d\d)+|\d+ ?((d|h|m|s|min|giờ|phút|giây|ngày)\b|小[时時]|時間|시간|[天时時分秒日일분초]) ?)+"
    );

    readonly Dictionary<(string Name, string Shows), int> seen = [];

    public static ScreenReading Of(SceneObject screen)
    {
        var reading = new ScreenReading();
        foreach (var element in Visible(screen))
            if (Shows(element) is { Length: > 0 } shows)
            {
                // Grey is part of the key, so a picture that only turns grey counts as a
                // difference. Equal rows of a list share a key and are told apart by number alone.
                var key = (NameOf(element), element.Grey ? $"{shows} (grey)" : shows);
                reading.seen[key] = reading.seen.GetValueOrDefault(key) + 1;
            }
        return reading;
    }

    public static List<Element> Visible(SceneObject from)
    {
        var all = new List<Element>();
        Collect(from);
        return all;

        void Collect(SceneObject thing)
        {
            // Leaves out the whole branch, even children that are active themselves.
            if (!thing.IsActive)
                return;
            if (thing is Element element)
                all.Add(element);
            foreach (var child in thing.Children)
                Collect(child);
        }
    }

    /// <summary>
    /// Null or an empty text keeps the element out of the reading. "5d 11h" becomes one "(clock)",
    /// while a bare "12" stays and is compared.
    /// </summary>
    static string? Shows(Element element) =>
        element switch
        {
            // Stamina and idle earnings grow by the clock.
            Label when element.GetInParents<UIPowerShow>() != null => null,
            Label { Name: "numberText" } when element.GetInParents<OfflineDlg>() != null => null,
            Label label => clock.Replace(label.Text, "(clock)"),
            Picture picture => picture.Sprite,
            Button button => button.Enabled ? "live" : "off",
            _ => null,
        };

    /// <summary>"UIShopDailyItem.priceText": the nearest class above it, and the nearest name.</summary>
    public static string NameOf(Element element)
    {
        string? name = null;
        for (SceneObject? at = element; at != null; at = at.Parent)
        {
            // Climbing from the element, the first lower-case name is kept and later ones are
            // ignored.
            if (at.Name is [>= 'a' and <= 'z', ..])
                name ??= at.Name;
            if (at.Name is [>= 'A' and <= 'Z', ..] && at.Components.Any(script => script.GetType().Name == at.Name))
                return $"{at.Name}.{name}";
        }
        return name ?? "";
    }

    /// <summary>
    /// A key missing on one side counts as 0 there, so a label going from "5" to "6" gives two
    /// rows: 1 against 0, and 0 against 1.
    /// </summary>
    public IEnumerable<(string Name, string Shows, int Here, int There)> Differences(ScreenReading other) =>
        from key in seen.Keys.Union(other.seen.Keys)
        let here = seen.GetValueOrDefault(key)
        let there = other.seen.GetValueOrDefault(key)
        where here != there
        select (key.Name, key.Shows, here, there);
}
