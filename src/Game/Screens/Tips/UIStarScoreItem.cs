using Engine;

namespace Game;

/// <summary>One of the five stars with which the player rates the game.</summary>
public sealed class UIStarScoreItem : Component
{
    public int startId = 1;
    public Element startGo;

    [NonSerialized]
    FiveStarTip tip;

    public void InitData(FiveStarTip tip)
    {
        this.tip = tip;
        Refresh(0);
    }

    public void Refresh(int id) => startGo.Shown = id >= startId;

    public void Btn_OnSelectClick() => tip.Refresh(startId);
}
