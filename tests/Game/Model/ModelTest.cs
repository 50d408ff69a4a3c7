using Engine;
using Game;
using Tables;

namespace Tests;

// A new game without a server, at noon, with tables that a test may replace.
public abstract class ModelTest : IDisposable
{
    protected World world = null!;
    protected DateTimeOffset now = new(2026, 3, 10, 12, 0, 0, TimeSpan.FromHours(2));

    protected ModelTest() => Begin();

    void Begin()
    {
        world = World.Start();
        world.Clock.Device = () => now;
        CommonParam.Instance.UseServer("http://server");
        Web.Instance.Transport = (_, _) => Task.FromResult(new WebAnswer("offline", []));
        LanguageMgr.Instance.languageId = (int)Enums.LanguageType.English;
    }

    // The process ends; only what it saved is there again. A killed one saves nothing at the end.
    protected void Restart(bool isKilled = false)
    {
        if (!isKilled)
            AppData.Instance.OnQuitSave();
        var saved = Preferences.Instance.Text("AppData")!;
        Begin();
        Preferences.Instance.Set("AppData", saved);
    }

    public void Dispose()
    {
        var errors = world.Log.Errors.ToList();
        world.Dispose();
        Assert.Empty(errors);
    }

    protected static void Gain(int id, int num, string tag = "test") =>
        ProbabilityDropMgr.Instance.ItemObtain(new() { itemId = id, number = num }, tag);

    protected static int Have(Enums.CurrencyType type) => CurrencyMgr.Instance.GetCurrencyByType(type);

    // Rows with their cells divided by blanks.
    protected static T Table<T>(params string[] rows)
        where T : AbstractConfig, new()
    {
        var table = new T();
        table.reset(new Sheet("test", string.Join('\n', rows).Replace(' ', '\t')));
        return table;
    }
}
