using Engine;

namespace Game;

/// <summary>Shows the price and the success of every step that makes something stronger.</summary>
public static class Costs
{
    /// <summary>Writes "have/need"; the first figure is red while it is too small.</summary>
    public static void ShowCost(this Label label, int have, int need)
    {
        var there = Common.ConvertIntToString(have);
        var wanted = Common.ConvertIntToString(need);
        label.Text = have < need ? $"<color=red>{there}</color>/{wanted}" : $"{there}/{wanted}";
    }

    /// <summary>Returns the entry at an index, or the nearest one where the index lies outside the list.</summary>
    public static int At(this List<int> steps, int index) =>
        steps.Count == 0 ? 0 : steps[Math.Clamp(index, 0, steps.Count - 1)];

    /// <summary>Shows an effect anew for so many seconds. Returns the routine that will hide it.</summary>
    public static Routine Flash(this Component host, Element effect, float seconds, TimeKind kind = TimeKind.Real)
    {
        effect.Hide();
        effect.Show();
        return host.After(seconds, effect.Hide, kind);
    }
}
