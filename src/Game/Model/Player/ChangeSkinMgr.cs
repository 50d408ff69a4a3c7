using Engine;

namespace Game;

/// <summary>The look chosen in the test panel.</summary>
public sealed class ChangeSkinMgr : Model<ChangeSkinMgr>
{
    /// <summary>The number of the chosen look.</summary>
    public int skinId { get; private set; } = Save.skinId;

    /// <summary>Tells the number of a newly chosen look.</summary>
    public readonly Signal<int> OnChangeSkinClick = new();

    /// <summary>Chooses a look and remembers it.</summary>
    public void ChangeSkinId(int id)
    {
        skinId = id;
        Save.skinId = id;
        Save.SaveData();
        OnChangeSkinClick.Raise(id);
    }
}
