using Engine;

namespace Game;

// Which screens make the battle wait. It goes on when the last of them has closed, whichever way, unless the run has ended meanwhile.
public sealed class Halts : Single<Halts>
{
    readonly Dictionary<Component, (bool Play, bool Time)> holders = [];

    public bool Any => holders.Count > 0;

    // Actors ask for the playing flag; game time moves everything else.
    public void Begin(Component screen, bool play = true, bool time = true)
    {
        holders[screen] = (play, time);
        if (play)
            GameState.PauseGame();
        if (time)
            GameState.SetTimeScale_Force(0);
    }

    public void End(Component screen)
    {
        if (!holders.Remove(screen, out var held))
            return;
        if (held.Time && !holders.Values.Any(other => other.Time))
            GameState.SetTimeScale_Recover();
        if (held.Play && !holders.Values.Any(other => other.Play) && !Director.IsOver)
            GameState.ContinueGame();
    }
}
