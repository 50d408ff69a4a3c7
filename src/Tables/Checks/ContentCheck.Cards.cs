/*
 * Compares the English card of each weapon level from 2 to TopLevel with what the row gained over
 * the row one level below. Sum adds up the numbers that a pattern finds in the card, and the three
 * bonus wordings must appear exactly when their field changed.
 */
using System.Text.RegularExpressions;

namespace Tables;

// Checks that a weapon's card tells what its next level adds.
public partial class ContentCheck
{
    /// <summary>
    /// The pattern reads whole percentages only: a rise from 30 to 40 is 33.33, and "+33%" must
    /// pass.
    /// </summary>
    const double Rounding = .6; // of a percentage

    void Cards()
    {
        var weapons = t._weaponSkillConfig;
        foreach (var row in weapons.lists)
        {
            if (row.level is < 2 or > TopLevel || weapons.GetInfo(row.type, row.level - 1) is not { } before)
                continue;
            var card = t._languageConfig.GetInfo(row.desId)?.language_English ?? "";
            var power = 100.0 * row.attactPower / before.attactPower - 100;
            Expect(
                Math.Abs(Sum(MorePower(), card) - power) < Rounding
                    && Sum(MorePierces(), card) == row.penetrate - before.penetrate
                    && Sum(MoreShots(), card) == row.num - before.num
                    && card.Contains("larger") == row.size > before.size
                    && card.Contains("lasts longer") == row.duration > before.duration
                    && card.Contains("faster cooldown") == row.cd < before.cd,
                weapons,
                row,
                $"\"{card}\" is not what level {row.level} adds"
            );
        }

        static int Sum(Regex what, string card) =>
            what.Matches(card).Sum(match => int.Parse(match.Groups[1].ValueSpan));
    }

    [GeneratedRegex(@"\+(\d+)%")]
    private static partial Regex MorePower();

    [GeneratedRegex(@"\+(\d+) pierce")]
    private static partial Regex MorePierces();

    /// <summary>
    /// The lookahead leaves "+2 pierce" to MorePierces, and "+20%" fails for want of a space after
    /// the digits.
    /// </summary>
    [GeneratedRegex(@"\+(\d+) (?!pierce)")]
    private static partial Regex MoreShots();
}
