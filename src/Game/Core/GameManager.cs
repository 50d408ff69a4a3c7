using Engine;

namespace Game;

// The two switches of a pause: the playing flag, which actors ask themselves, and the time scale.
public sealed class GameManager : Single<GameManager>
{
    public bool isPlaying;
    public float m_TimeScale = 1; // the speed last chosen, to which a closing screen returns

    static float Scale
    {
        set => World.Current.Clock.TimeScale = value;
    }

    public void StartGame()
    {
        isPlaying = true;
        Scale = 1;
    }

    public void PauseGame() => isPlaying = false;

    public void ContinueGame() => isPlaying = true;

    public void GameOver(bool isSuccess) => isPlaying = false;

    public void SetTimeScale_Init(float scaleF, bool isSet = true) => Scale = m_TimeScale = scaleF;

    public void SetTimeScale_Force(float scaleF) => Scale = scaleF;

    public void SetTimeScale_Recover() => Scale = m_TimeScale;
}
