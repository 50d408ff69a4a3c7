using Engine;

namespace Game;

// The features whose one reward for a video was taken.
public sealed class ModuleDataMgr : Model<ModuleDataMgr>
{
    public List<int> moduleList { get; private set; } = [];

    public readonly Signal OnModuleRewardRefreshAction = new();

    public void LoadingData(List<int> modules) => moduleList = modules;

    // Taken.
    public bool CheckModuleVideoShow(int moduleType) => moduleList.Contains(moduleType);

    public void AddModuleId(int moduleType)
    {
        if (CheckModuleVideoShow(moduleType))
            return;
        moduleList.Add(moduleType);
        OnModuleRewardRefreshAction.Raise();
        RefreshRedPoints();
    }
}
