namespace Engine;

/// <summary>The game's colours by name, from content/pictures/colours.txt.</summary>
public sealed class Palette
{
    readonly Dictionary<string, Ramp> ramps = [];
    readonly Dictionary<string, Tint> tints = new(StringComparer.OrdinalIgnoreCase)
    {
        // What text tags may name beside the game's own colours.
        ["black"] = new(0, 0, 0),
        ["red"] = new(255, 0, 0),
        ["green"] = new(0, 128, 0),
        ["blue"] = new(0, 0, 255),
        ["yellow"] = new(255, 235, 4),
        ["orange"] = new(255, 165, 0),
        ["grey"] = new(128, 128, 128),
        ["gray"] = new(128, 128, 128),
        ["purple"] = new(128, 0, 128),
        ["cyan"] = new(0, 255, 255),
        ["magenta"] = new(255, 0, 255),
        ["lime"] = new(0, 255, 0),
        ["clear"] = Tint.Clear,
    };

    /// <summary>Reads the colours of a file; <paramref name="problem"/> hears of each line that is wrong.</summary>
    public Palette(string file, Action<string> problem)
    {
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            var cells = line.Split((char[])[' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (cells.Length == 0 || cells[0] == "#")
                continue;
            var tones = new Tint[cells.Length - 1];
            var read = tones.Length is 1 or 5;
            for (var i = 0; i < tones.Length; i++)
                read &= Tint.TryParse(cells[i + 1], out tones[i]);
            if (!read)
            {
                problem($"{file}:{number}: a colour is a name with one or five RRGGBB");
                continue;
            }
            if (tones.Length == 5)
                ramps[cells[0]] = new(tones[0], tones[1], tones[2], tones[3], tones[4]);
            tints[cells[0]] = tones[tones.Length == 5 ? 1 : 0];
        }
        ramps.TryAdd("ink", new(Hi: default, Mid: default, Lo: default, Lip: default, Out: default));
    }

    /// <summary>Finds the five tones of a material by its name.</summary>
    public bool TryRamp(string name, out Ramp ramp) => ramps.TryGetValue(name, out ramp!);

    /// <summary>The five tones of a material; those of ink for an unknown name.</summary>
    public Ramp Ramp(string name) => ramps.GetValueOrDefault(name) ?? ramps["ink"];

    /// <summary>Finds a colour by its name, or reads it from RRGGBB or RRGGBBAA.</summary>
    public bool TryTint(string text, out Tint tint) =>
        tints.TryGetValue(text, out tint) || Tint.TryParse(text, out tint);

    public Tint this[string name] => TryTint(name, out var tint) ? tint : Tint.White;
}
