namespace Tables;

/// <summary>What the server counts for tasks, achievements and events. Their tables name these numbers.</summary>
public enum TaskKind
{
    ClearStage = 1,
    Kills = 2,
    RoleLevel = 3,
    Bosses = 4,
    Merges = 5,
    Pets = 6,
    SignIns = 7,
    Runs = 8,
    Chests = 9,
    EquipmentLevels = 10,
    IdleEarnings = 11,
    Videos = 12,
    Stamina = 13,
    Diamonds = 14,
    ReachStage = 15,
}
