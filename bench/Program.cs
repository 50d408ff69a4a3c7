using Bench;

const string help = """
    Start with: dotnet run -c Release --project bench -- COMMAND

    (none)                              what a frame of the fullest battle costs the engine, part by part
    battle                              what a frame of the real battle costs, with all weapons in a crowd that never falls
    drawing                             what the largest crowd costs to draw
    yardstick [FILE]                    what the battle space costs in the swarm of a scene file
    screens WIDTH HEIGHT [FOLDER]       what each screen goes on painting at rest; into a folder, its picture too
    start PROGRAM...                    how soon built programs show their first picture, and their memory
    memory                              what a long sitting leaves behind

    campaign [ACCOUNTS FIRST]           new accounts fight from the first stage to the last
    play [stages FROM TO RUNS [FIRST]]  many runs of each stage, with the accounts of the campaign
    play modes RUNS [FIRST]             the same for challenges, the daily challenge and box stages
    play STAGE SEED                     one run, told every half minute
    presses COUNT [SEED]                the random player presses whatever it can reach

    pictures FOLDER [SCENE...]          models and scenes of a run
    weapons FOLDER [NAME...]            each weapon and pet in a fight, plain and in its red form
    film FOLDER STAGE SEED SECOND...    a run as it is seen at these seconds

    notes                               writes the English texts beside their ids in content/tables
    """;

switch (args)
{
    case []:
        Load.Run();
        break;
    case ["battle"]:
        Battle.Run();
        break;
    case ["drawing"]:
        Drawing.Run();
        break;
    case ["yardstick", .. { Length: <= 1 } scene]:
        Scene.Run(
            scene.FirstOrDefault() ?? Path.Combine(AppContext.BaseDirectory, "scene.txt"),
            swarm => new Yardstick(swarm)
        );
        break;
    case ["screens", var width, var height, .. { Length: <= 1 } drawn]:
        Leafing.Run(int.Parse(width), int.Parse(height), drawn.FirstOrDefault());
        break;
    case ["start", _, ..]:
        Start.Run(args[1..]);
        break;
    case ["memory"]:
        Memory.Run();
        break;
    case ["campaign"]:
        Campaign.Run(Campaign.UsualAccounts);
        break;
    case ["campaign", var accounts, var firstAccount]:
        Campaign.Run(int.Parse(accounts), int.Parse(firstAccount));
        break;
    case ["play"]:
        Play.Run(first: 1, last: 24, Play.UsualRuns);
        break;
    case ["play", "stages", var first, var last, var runs, .. { Length: <= 1 } firstRun]:
        Play.Run(int.Parse(first), int.Parse(last), int.Parse(runs), int.Parse(firstRun.FirstOrDefault("0")));
        break;
    case ["play", "modes", var each, .. { Length: <= 1 } firstTurn]:
        SideModes.Run(int.Parse(each), int.Parse(firstTurn.FirstOrDefault("0")));
        break;
    case ["play", var stage, var seed] when int.TryParse(stage, out var number):
        Play.Tell(number, int.Parse(seed));
        break;
    case ["presses", var presses, .. { Length: <= 1 } firstSeed]:
        Environment.ExitCode = Presses.Run(int.Parse(presses), int.Parse(firstSeed.FirstOrDefault("0")));
        break;
    case ["pictures", var folder, .. var scenes]:
        Pictures.Run(folder, scenes);
        break;
    case ["weapons", var folder, .. var names]:
        WeaponPictures.Run(folder, names);
        break;
    case ["film", var folder, var stage, var seed, .. var seconds]:
        Film.Run(folder, int.Parse(stage), int.Parse(seed), [.. seconds.Select(int.Parse)]);
        break;
    case ["notes"]:
        Notes.Run("content");
        break;
    default:
        Console.Error.WriteLine(help);
        Environment.ExitCode = 2;
        break;
}
