using System.Diagnostics;
using System.Text.Json.Nodes;
using Engine;
using SkiaSharp;

namespace Tests;

// The program itself, with real mouse and keys, judged by its window and its data folder alone.
// It mostly waits, so it runs beside the other tests: those with a window come only after all of these.
public sealed class RealProgramTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("player").FullName;
    readonly VirtualScreen screen = new(scale: 200, isManaged: true);
    readonly Lazy<Dictionary<string, Landmark>> landmarks = new(Landmarks.Find);

    public void Dispose()
    {
        screen.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    Landmark Known(string name)
    {
        var landmark = landmarks.Value[name];
        Assert.True(landmark.Spots.Count >= 50, $"{name} has too little to be known by");
        return landmark;
    }

    JsonNode Save()
    {
        var preferences = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, "preferences.json")))!;
        return JsonNode.Parse((string)preferences["AppData"]!)!;
    }

    [RealProgramFact]
    public void A_new_player_plays_closes_the_game_and_finds_the_account_again()
    {
        var main = Known("the main screen");
        using (var program = new RealProgram(screen, folder))
        {
            program.OpensWith(Known("the loading scene"));
            ReadTheStory(program);
            Walk(program);
            PickACard(program);
            PutAway(program, program.LookElsewhere);
            PutAway(
                program,
                () =>
                {
                    program.Minimise();
                    program.Restore();
                }
            );
            Leave(program, main);
            program.Minimise();
            program.LogOut();
        }
        var first = Save();
        Assert.Equal((1, 1), ((int)first["enterGameTimes"]!, (int)first["playerGameTimes"]!));

        using (var plain = new VirtualScreen())
        using (var program = new RealProgram(plain, folder))
        {
            // Which guide greets depends on how far the last one had come.
            program.OpensWith(Known("the main screen after a new start"), main);
            program.Close();
        }
        var second = Save();
        Assert.Equal((2, (string?)first["roleID"]), ((int)second["enterGameTimes"]!, (string?)second["roleID"]));
    }

    [RealProgramFact]
    public void A_data_folder_that_cannot_be_opened_is_told_in_the_window()
    {
        File.WriteAllText(Path.Combine(folder, "file"), "");
        var inFile = Path.Combine(folder, "file", "player");
        var problem = Assert.ThrowsAny<IOException>(() => FolderLock.Take(inFile));

        using var program = new RealProgram(screen, inFile, complaint: problem.Message);
        Landmark? reason = null;
        program.OpensWith(
            "the reason",
            () => program.Shows(reason ??= Landmarks.ReasonOf(problem, program.Place.Size, folder))
        );
        program.Close();
    }

    // It hurries while the button is held.
    void ReadTheStory(RealProgram program)
    {
        var end = Known("the story's end");
        var looks = 0;
        program.MoveMouse(new(.5f, .5f));
        program.Until(
            end.Name,
            () => program.Shows(end),
            () =>
            {
                if (looks++ % 30 == 0)
                    screen.Do("mouseup 1 sleep 0.05 mousedown 1");
            }
        );
        screen.Do("mouseup 1");
        program.Until("the story to close at its button", () => !program.Shows(end), () => program.PressIfShown(end));
    }

    // Either may come at any moment.
    void AnswerTheRun(RealProgram program)
    {
        program.PressIfShown(Known("the talk"));
        program.PressIfShown(Known("the cards"));
    }

    void Walk(RealProgram program)
    {
        screen.Do("keydown d");
        UntilTheGroundMoves(program, "a walk to the right by key", -1);
        screen.Do("keyup d");

        UntilTheGroundMoves(
            program,
            "a walk to the left by mouse",
            1,
            () =>
            {
                screen.Do("mouseup 1");
                program.MoveMouse(new(.6f, .7f));
                screen.Do("mousedown 1 sleep 0.3");
                program.MoveMouse(new(.3f, .7f));
            }
        );
        screen.Do("mouseup 1");
    }

    // The camera follows the hero: the ground slides the other way. "push" is repeated, as a card may come between.
    void UntilTheGroundMoves(RealProgram program, string expected, int direction, Action? push = null)
    {
        var before = Band(program);
        var looks = 0;
        program.Until(
            expected,
            () => Math.Sign(Slide(before, Band(program))) == direction,
            () =>
            {
                AnswerTheRun(program);
                if (looks++ % 40 == 0)
                    push?.Invoke();
                if (looks % 5 == 0)
                    before = Band(program);
            }
        );
    }

    // Lines of pixels across the field, below the hero's feet.
    static SKColor[][] Band(RealProgram program)
    {
        var window = program.Place;
        return
        [
            .. Enumerable
                .Range(window.Y + window.Height * 56 / 100, 24)
                .Select(y =>
                    Enumerable.Range(window.X, window.Width).Select(x => program.Shot.GetPixel(x, y)).ToArray()
                ),
        ];
    }

    // By how many pixels to the right the second band is the first; 0 unless that fits far better than standing still.
    static int Slide(SKColor[][] before, SKColor[][] after)
    {
        const int Most = 80;
        var best = Enumerable.Range(-Most, 2 * Most + 1).MinBy(Misfit);
        return Math.Abs(best) > 3 && Misfit(best) < Misfit(0) / 2 ? best : 0;

        int Misfit(int slide)
        {
            var sum = 0;
            for (var y = 0; y < before.Length; y++)
            for (var x = Most; x < before[y].Length - Most; x++)
                sum += Math.Abs(before[y][x].Green - after[y][x + slide].Green);
            return sum;
        }
    }

    // Walks round and round over the gems of the fallen.
    void PickACard(RealProgram program)
    {
        var cards = Known("the cards");
        var walking = Stopwatch.StartNew();
        program.Until(
            cards.Name,
            () => program.Shows(cards),
            () =>
            {
                program.PressIfShown(Known("the talk"));
                var key = "wdsa"[(int)walking.Elapsed.TotalSeconds % 4];
                screen.Do($"keydown {key} sleep 0.3 keyup {key}");
            }
        );
        program.Until(
            "the run to go on after a card",
            () => !program.Shows(cards) && !program.Shows(Known("the talk")),
            () => AnswerTheRun(program)
        );
    }

    // Nobody looks at the run then: it waits for the player. Cards or a talk may hold it already.
    void PutAway(RealProgram program, Action putAway)
    {
        var pause = Known("the pause");
        var looks = 0;
        program.Until(
            "the run to wait for the player who had put it away",
            () => program.Shows(pause),
            () =>
            {
                AnswerTheRun(program);
                if (looks++ % 40 == 0)
                    putAway();
            }
        );
        screen.Do("key Escape");
        program.Until("the run to go on", () => !program.Shows(pause));
    }

    void Leave(RealProgram program, Landmark main)
    {
        var pause = Known("the pause");
        var looks = 0;
        program.Until(
            "the main screen, by Escape and the way home",
            () => program.Shows(main),
            () =>
            {
                AnswerTheRun(program);
                program.PressIfShown(pause);
                if (looks++ % 50 == 0 && !program.Shows(pause))
                    screen.Do("key Escape");
            }
        );
    }
}
