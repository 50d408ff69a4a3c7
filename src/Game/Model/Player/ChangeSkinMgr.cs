using Engine;

namespace Game;

/// <summary>The look chosen in the test panel.</summary>
public sealed class ChangeSkinMgr : Model<ChangeSkinMgr>
{
    public int skinId { get; private set; } = Save.skinId;

    public readonly Signal<int> OnChangeSkinClick = new();

    public void ChangeSkinId(int id)
    {
        skinId = id;
        Save.skinId = id;
        Save.SaveData();
        OnChangeSkinClick.Raise(id);
    }
}
