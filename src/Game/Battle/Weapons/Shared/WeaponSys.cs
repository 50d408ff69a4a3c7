using System.Reflection;
using Engine;
using Tables;

namespace Game;

/// <summary>The hero's launchers, one for each weapon. They sleep until their weapon is gained.</summary>
public sealed class WeaponSys : SceneSingle<WeaponSys>
{
    static readonly Dictionary<Enums.WeaponType, Type> launchers = typeof(WeaponSys)
        .Assembly.GetTypes()
        .SelectMany(type => type.GetCustomAttributes<WeaponAttribute>(), (type, weapon) => (type, weapon))
        .OrderBy(pair => pair.weapon.Type)
        .ToDictionary(pair => pair.weapon.Type, pair => pair.type);

    /// <summary>One launcher for every weapon, awake or not.</summary>
    public readonly List<AbstractLauncher> listLauncher = [];
    readonly Dictionary<Enums.WeaponType, AbstractLauncher> _dicAllLauncher = [];
    readonly OrderedDictionary<Enums.WeaponType, AbstractLauncher> _dicHasLauncher = []; // woken in this run

    /// <summary>Whether some class is marked as the launcher of this weapon.</summary>
    public static bool HasLauncher(Enums.WeaponType type) => launchers.ContainsKey(type);

    protected override void Created()
    {
        foreach (var (weapon, type) in launchers)
        {
            var home = new SceneObject(type.Name, Object, active: false);
            var launcher = (AbstractLauncher)Activator.CreateInstance(type)!;
            launcher.type = weapon;
            listLauncher.Add(home.Add(launcher));
        }
    }

    protected override void Enabled()
    {
        Hear(Weapons.OnLevelUpWeaponAction, LevelUpLauncher);
        Hear(Boosts.OnLevelUpAttributeAction, RefreshLauncher);
    }

    /// <summary>Puts all launchers to sleep, at the start and at the end of a run.</summary>
    public void InitData()
    {
        foreach (var launcher in listLauncher)
        {
            launcher.Object.Hide();
            launcher.Prepare();
            _dicAllLauncher.TryAdd(launcher.type, launcher);
        }
        _dicHasLauncher.Clear();
    }

    public void WakeLauncher(Enums.WeaponType type)
    {
        if (!_dicAllLauncher.TryGetValue(type, out var launcher) || Weapons.GetWeaponInfo(type, level: 1) == null)
        {
            World.Log.Once($"no launcher or no rows for {type}");
            return;
        }
        _dicHasLauncher[type] = launcher;
        launcher.Object.Show();
        launcher.InitData();
    }

    public void LevelUpLauncher(Enums.WeaponType type)
    {
        if (!_dicHasLauncher.ContainsKey(type))
            WakeLauncher(type);
        if (_dicHasLauncher.TryGetValue(type, out var launcher))
            launcher.LevelUp();
    }

    /// <summary>Lets every launcher that is awake fetch its numbers anew.</summary>
    /// <param name="type">Not read.</param>
    public void RefreshLauncher(Enums.AttributeType type = default)
    {
        foreach (var launcher in _dicHasLauncher.Values)
            launcher.OnRefresh();
    }
}
