using Engine;

namespace Game;

/// <summary>The two switches of a pause: the playing flag, which actors ask themselves, and the time scale.</summary>
public sealed class GameManager : Single<GameManager>
{
    // The speed last chosen, to which a closing screen returns.
    float m_TimeScale = 1;

    /// <summary>Whether the battle's actors act. It is independent of the time scale.</summary>
    public bool IsPlaying { get; set; }

    static float Scale
    {
        set => World.Current.Clock.TimeScale = value;
    }

    /// <summary>Begins a run: the actors act, and game time runs at normal speed.</summary>
    public void StartGame()
    {
        IsPlaying = true;
        Scale = 1;
    }

    /// <summary>Stops the actors. Game time goes on.</summary>
    public void PauseGame() => IsPlaying = false;

    /// <summary>Lets the actors act again.</summary>
    public void ContinueGame() => IsPlaying = true;

    /// <summary>Stops the actors at the end of a run, won or lost.</summary>
    /// <param name="isSuccess">Not read.</param>
    public void GameOver(bool isSuccess) => IsPlaying = false;

    /// <summary>Chooses the speed of the game and applies it.</summary>
    /// <param name="isSet">Not read.</param>
    public void SetTimeScale_Init(float scaleF, bool isSet = true)
    {
        m_TimeScale = scaleF;
        Scale = scaleF;
    }

    /// <summary>Applies a time scale without forgetting the chosen speed; 0 freezes game time.</summary>
    public void SetTimeScale_Force(float scaleF) => Scale = scaleF;

    /// <summary>Returns to the chosen speed.</summary>
    public void SetTimeScale_Recover() => Scale = m_TimeScale;
}
