namespace Game;

// The look chosen in the test panel.
public sealed class ChangeSkinMgr : Model<ChangeSkinMgr>
{
    public int skinId = Save.skinId;

    public Action<int>? OnChangeSkinClick;

    public void ChangeSkinId(int id)
    {
        Save.skinId = skinId = id;
        Save.SaveData();
        OnChangeSkinClick.Raise(id);
    }
}
