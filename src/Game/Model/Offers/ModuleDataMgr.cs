using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>Knows of which features the one reward for a video has been taken.</summary>
public sealed class ModuleDataMgr : Model<ModuleDataMgr>
{
    public List<int> moduleList { get; private set; } = [];

    /// <summary>Raised when a feature's reward was taken.</summary>
    public readonly Signal OnModuleRewardRefreshAction = new();

    /// <summary>Takes the features whose reward is gone from the sign-in.</summary>
    public void LoadingData(List<int> modules) => moduleList = modules;

    /// <summary>Whether the module's reward has been taken, despite the name.</summary>
    public bool CheckModuleVideoShow(int moduleType) => moduleList.Contains(moduleType);

    /// <summary>Books the reply to a module's video and returns what it brought.</summary>
    public List<PropItem> TakeReward(int moduleType, Json reply)
    {
        var items = Items.Gain([reply.As<GetModuleVedioRewardReply>().item], "ModuleReward");
        AddModuleId(moduleType);
        return items;
    }

    public void AddModuleId(int moduleType)
    {
        if (CheckModuleVideoShow(moduleType))
            return;
        moduleList.Add(moduleType);
        OnModuleRewardRefreshAction.Raise();
        RefreshRedPoints();
    }
}
