using Bench;

if (args is ["presses", var presses, .. var firstSeed])
    Environment.ExitCode = Presses.Run(int.Parse(presses), int.Parse(firstSeed.FirstOrDefault("0")));
else if (args is ["pictures", var folder, ..])
    Pictures.Run(folder, args[2..]);
else if (args is ["weapons", var sheets, ..])
    WeaponPictures.Run(sheets, args[2..]);
else if (args is ["start", _, ..])
    Start.Run(args[1..]);
else if (args is ["memory"])
    Memory.Run();
else if (args is ["screens", var width, var height, .. var drawn])
    Leafing.Run(int.Parse(width), int.Parse(height), drawn.FirstOrDefault());
else if (args is ["drawing"])
    Drawing.Run();
else if (args is ["yardstick", .. var scene])
    Scene.Run(
        scene.FirstOrDefault() ?? Path.Combine(AppContext.BaseDirectory, "scene.txt"),
        swarm => new Yardstick(swarm)
    );
else if (args is ["battle"])
    Battle.Run();
else if (args is ["campaign"])
    Campaign.Run(Campaign.UsualAccounts);
else if (args is ["campaign", var accounts, var firstAccount])
    Campaign.Run(int.Parse(accounts), int.Parse(firstAccount));
else if (args is ["play"])
    Play.Run(first: 1, last: 24, Play.UsualRuns);
else if (args is ["play", "stages", var first, var last, var runs, .. var firstRun])
    Play.Run(int.Parse(first), int.Parse(last), int.Parse(runs), int.Parse(firstRun.FirstOrDefault("0")));
else if (args is ["play", "modes", var each, .. var firstTurn])
    SideModes.Run(int.Parse(each), int.Parse(firstTurn.FirstOrDefault("0")));
else if (args is ["play", var stage, var seed])
    Play.Tell(int.Parse(stage), int.Parse(seed));
else if (args is ["film", var to, var where, var chance, .. var seconds])
    Film.Run(to, int.Parse(where), int.Parse(chance), [.. seconds.Select(int.Parse)]);
else
    Load.Run();
