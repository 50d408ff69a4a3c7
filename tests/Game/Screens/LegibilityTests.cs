using System.Collections.Concurrent;
using System.Reflection;
using Tables;

namespace Tests;

// A net under all that the pictures show: nothing is drawn, so it needs no display.
public class LegibilityTests
{
    // Opened by themselves these lack what they are about, and show all their buttons at once. Others show them filled.
    static readonly string[] unfilled = ["Dlg.TimeBoxShow", "Dlg.BoxStageStart", "Dlg.PetLevelUp"];

    // These three find what all six find: the longest words, the lines without spaces, and the plain case.
    static readonly Enums.LanguageType[] languages =
    [
        Enums.LanguageType.English,
        Enums.LanguageType.Vietnamese,
        Enums.LanguageType.Japanese,
    ];

    // Every test that draws the game's screens.
    static IEnumerable<MethodInfo> Pictures =>
        typeof(LegibilityTests)
            .Assembly.GetTypes()
            .SelectMany(type => type.GetMethods())
            .Where(method => method.Name.StartsWith("Draws_what_is_asked_for_of_"));

    [FontFact]
    public void Everything_on_every_screen_can_be_read_and_pressed()
    {
        var flaws = new ConcurrentDictionary<string, string>();
        Parallel.ForEach(Pictures.SelectMany(_ => languages, (pictures, language) => (pictures, language)), Look);
        Assert.True(flaws.IsEmpty, string.Join('\n', flaws.Select(flaw => $"{flaw.Value}: {flaw.Key}").Order()));

        void Look((MethodInfo Pictures, Enums.LanguageType Language) part)
        {
            var test = Activator.CreateInstance(part.Pictures.DeclaringType!);
            using var _ = test as IDisposable;
            Drawn.Visit(
                part.Language,
                name =>
                {
                    if (!unfilled.Contains(name))
                        foreach (var flaw in Legibility.Flaws())
                            flaws.TryAdd(flaw, $"{name} in {part.Language}");
                },
                part.Pictures.CreateDelegate<Action>(test)
            );
        }
    }
}
