using Engine;

namespace Game;

/// <summary>Stands on a test button that chooses a skin for the hero.</summary>
public sealed class UISkinChangeTest : Component
{
    public void Btn_OnSkinChangClick(int id) => ChangeSkinMgr.Instance.ChangeSkinId(id);
}
