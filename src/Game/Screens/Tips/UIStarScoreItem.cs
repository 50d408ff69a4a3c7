using Engine;

namespace Game;

public sealed class UIStarScoreItem : Component
{
    public int startId = 1;
    public Element startGo;

    public void Refresh(int id) => startGo.Shown = id >= startId;

    public void Btn_OnSelectClick() => Object.GetInParents<FiveStarTip>()?.Refresh(startId);
}
