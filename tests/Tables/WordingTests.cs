using System.Text.RegularExpressions;
using Engine;
using Tables;

namespace Tests;

public class WordingTests
{
    static readonly string folder = Path.Combine(Shipped.Content, "texts");

    [Fact]
    public void No_text_uses_a_name_that_the_glossary_rules_out()
    {
        var names = File.ReadLines(Path.Combine(folder, "README.md"))
            .SkipWhile(line => !line.StartsWith("|---"))
            .Skip(1)
            .TakeWhile(line => line.StartsWith('|'))
            .SelectMany(line => line.Split('|')[3].Trim().Split(", ", StringSplitOptions.RemoveEmptyEntries));
        var ruledOut = new Regex($@"\b({string.Join('|', names)})s?\b", RegexOptions.IgnoreCase);
        const string BattleTab = "1902003";

        var slips =
            from file in Directory.GetFiles(folder, "*.tsv")
            from line in File.ReadLines(file)
            where !line.StartsWith('#')
            let cells = line.Split('\t')
            where cells[1] != BattleTab && ruledOut.IsMatch(cells[3])
            select $"{cells[1]}: {cells[3]}";

        Assert.Empty(slips);
    }

    [Theory]
    [InlineData("Open {0} chest(s)", 1, "Open 1 chest")]
    [InlineData("Open {0} chest(s)", 21, "Open 21 chests")]
    [InlineData("Defeat {0} boss(es)", 1, "Defeat 1 boss")]
    [InlineData("Defeat {0} boss(es)", 0, "Defeat 0 bosses")]
    public void A_noun_follows_its_number(string text, int number, string expected)
    {
        using var screen = new TestScreen();
        Texts.Instance.Source = _ => text;
        Assert.Equal(expected, Texts.Format(1, number));
    }
}
