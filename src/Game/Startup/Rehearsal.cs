using Engine;
using Tables;

namespace Game;

/// <summary>The beginning of a run that nobody sees. After it, the player's own finds its code compiled.</summary>
public static class Rehearsal
{
    /// <summary>Plays from the main scene to the first cards, in a new world that has no server and no files.</summary>
    public static void Play(World world)
    {
        Build.isOpenSocket = false;
        Web.Instance.Transport = (_, _) => new TaskCompletionSource<WebAnswer>().Task;
        Ui.Start(Shipped.Content, typeof(Rehearsal).Assembly);
        MainScene.Open();
        world.Advance(.1);
        Run.InitData(1, Enums.StageType.Normal);
        world.Advance(3); // the hero's first shot has hit by then
        Run.RecordGameInsideData();
        BattleScreens.ShowRougeOptions(1);
        world.Advance(.5);
    }
}
