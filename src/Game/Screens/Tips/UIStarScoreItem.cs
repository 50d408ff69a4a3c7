using Engine;

namespace Game;

/// <summary>One of the five stars with which the player rates the game.</summary>
public sealed class UIStarScoreItem : Component
{
    public int startId = 1;
    public Element startGo;

    [NonSerialized]
    FiveStarTip tip;

    /// <summary>Ties the star to its tip, unlit.</summary>
    public void InitData(FiveStarTip tip)
    {
        this.tip = tip;
        Refresh(0);
    }

    /// <summary>Lights the star if the rating, from 1 to 5, reaches it.</summary>
    public void Refresh(int id) => startGo.Shown = id >= startId;

    public void Btn_OnSelectClick() => tip.Refresh(startId);
}
