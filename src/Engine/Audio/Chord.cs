namespace Engine;

/// <summary>A chord: its root and its bass as semitones above C, and its tones as semitones above the root.</summary>
readonly record struct Chord(int Root, int[] Tones, int Bass)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["M7"] = [0, 4, 7, 11],
        ["s"] = [0, 5, 7],
        ["7s"] = [0, 5, 7, 10],
        ["2"] = [0, 2, 4, 7],
        ["m2"] = [0, 2, 3, 7],
        ["5"] = [0, 7],
    };

    /// <summary>Reads a chord such as "Dm7/A".</summary>
    public static Chord Parse(string text)
    {
        string[] parts = text.Split('/');
        int letters = Tone.Name(parts[0], out int root),
            bass = root;
        if (parts.Length > 1)
            Tone.Name(parts[1], out bass);
        return kinds.TryGetValue(parts[0][letters..], out var tones)
            ? new Chord(root, tones, bass)
            : throw new FormatException($"no chord '{text}'");
    }
}
