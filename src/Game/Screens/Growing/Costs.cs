using Engine;

namespace Game;

// How every step that makes something stronger shows its price and its success.
public static class Costs
{
    // What is there against what is needed, red while it is too little.
    public static void ShowCost(this Label label, int have, int need)
    {
        var there = Common.ConvertIntToString(have);
        var wanted = Common.ConvertIntToString(need);
        label.Text = have < need ? $"<color=red>{there}</color>/{wanted}" : $"{there}/{wanted}";
    }

    // Grades count from 1, their lists from 0; beyond an end its last entry holds.
    public static int At(this List<int> steps, int index) =>
        steps.Count == 0 ? 0 : steps[Math.Clamp(index, 0, steps.Count - 1)];

    // Shows an effect anew for a while. Returns what ends it.
    public static Routine Flash(this Component host, Element effect, float seconds, TimeKind kind = TimeKind.Real)
    {
        effect.Hide();
        effect.Show();
        return host.After(seconds, effect.Hide, kind);
    }
}
