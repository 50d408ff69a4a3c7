using System.Text.RegularExpressions;

namespace Engine;

enum Reading
{
    Tune,
    Arp,
    Bass,
    Drum,
}

sealed record SongNote(double Beat, int[] Keys, double Strength)
{
    public double Beats;
}

sealed class SongTrack
{
    public required string Name;
    public required Reading Reading;
    public required int? Lowest;
    public required double Level,
        Pan,
        Room;
    public readonly List<SongNote> Notes = [];

    public string Instrument => Name.Split('.')[0]; // "hrn.2" is a second horn
}

// A piece of music: instruments that read their bars against the chords of each part.
sealed partial class Song
{
    sealed record Line(string[] Bars, string Place);

    const int Beats = 4;
    static readonly int[] major = [0, 2, 4, 5, 7, 9, 11],
        minor = [0, 2, 3, 5, 7, 8, 10];

    public string Name = "",
        Place = "";
    public readonly List<SongTrack> Tracks = [];
    public int Bars;
    public double Tempo = 100,
        Swing,
        Tail = 1300;

    /// <summary>How loud the whole piece is meant to be, in LUFS. A test holds <see cref="Gain"/> against it.</summary>
    public double Loudness = -20;

    /// <summary>What brings it there, in dB: a song is heard before it is whole, so it cannot measure itself.</summary>
    public double Gain;
    public bool Loops = true;

    int tonic;
    int[] scale = major;
    string[] order = ["A"];
    readonly Dictionary<string, Dictionary<string, Line>> parts = [];
    Dictionary<string, Line>? part;

    public double Seconds => Bars * Beats * 60 / Tempo + (Loops ? 0 : 1.6);

    public static Song Parse(string[] words, string place)
    {
        if (words.Length < 2)
            throw new FormatException("a song without a name");
        var song = new Song { Name = words[1], Place = place };
        foreach (var (key, value) in SoundRecipe.Settings(words, 2))
            switch (key)
            {
                case "key":
                    song.scale = value.EndsWith('m') ? minor : major;
                    Tone.Name(value, out song.tonic);
                    break;
                case "bpm":
                    song.Tempo = Tone.Number(value);
                    break;
                case "swing":
                    song.Swing = Tone.Number(value) / 100;
                    break;
                case "room":
                    song.Tail = Tone.Number(value);
                    break;
                case "loud":
                    song.Loudness = Tone.Number(value);
                    break;
                case "gain":
                    song.Gain = Tone.Number(value);
                    break;
                case "loop":
                    song.Loops = Tone.Number(value) > 0;
                    break;
                case "order":
                    song.order = value.Split(',');
                    break;
                default:
                    throw new FormatException($"no setting '{key}'");
            }
        return song;
    }

    // "+kal tune F4 -1 -18 28", "[B:A]" or "kal 3--23-5- 6--5--.. *3"
    public void Read(string[] words, string place)
    {
        if (words[0][0] == '+')
        {
            if (words.Length != 6)
                throw new FormatException("a track wants its reading, lowest note, level, pan and room");
            if (!Enum.TryParse<Reading>(words[1], true, out var reading))
                throw new FormatException($"nobody reads '{words[1]}'");
            Tracks.Add(
                new SongTrack
                {
                    Name = words[0][1..],
                    Reading = reading,
                    Lowest = words[2] == "." ? null : Tone.Key(words[2]),
                    Level = Tone.Number(words[3]),
                    Pan = Tone.Number(words[4]) / 100,
                    Room = Tone.Number(words[5]) / 100,
                }
            );
        }
        else if (words[0][0] == '[')
        {
            string[] names = words[0].Trim('[', ']').Split(':');
            part = [];
            if (names.Length > 1)
                part = parts.TryGetValue(names[1], out var copied)
                    ? new(copied)
                    : throw new FormatException($"no part '{names[1]}'");
            parts[names[0]] = part;
        }
        else if (part == null)
            throw new FormatException("bars before the first part");
        else if (words[0] != "chords" && Tracks.All(t => t.Name != words[0]))
            throw new FormatException($"no track '{words[0]}'");
        else
            part[words[0]] = new Line(Unfold(words), place);
    }

    // "x *7" is seven bars of x.
    static string[] Unfold(string[] words)
    {
        var bars = new List<string>();
        foreach (string word in words.Skip(1))
            if (word[0] != '*')
                bars.Add(word);
            else if (bars.Count == 0)
                throw new FormatException("nothing to repeat");
            else
                bars.AddRange(Enumerable.Repeat(bars[^1], (int)Tone.Number(word[1..]) - 1));
        return bars.Count > 0 ? [.. bars] : throw new FormatException("no bars");
    }

    // Writes out the notes of all parts. A line that cannot be read stays silent.
    public void Compose(Action<string> report)
    {
        foreach (string name in order)
        {
            if (!parts.TryGetValue(name, out var part) || !part.TryGetValue("chords", out var line))
            {
                report($"{Place}: no part '{name}' with chords");
                continue;
            }
            Chord[][] chords;
            try
            {
                chords = Array.ConvertAll(line.Bars, bar => Array.ConvertAll(bar.Split(','), Chord.Parse));
            }
            catch (FormatException e)
            {
                report($"{line.Place}: {e.Message}");
                continue;
            }
            foreach (var track in Tracks)
                if (part.TryGetValue(track.Name, out var played))
                    try
                    {
                        Write(track, played.Bars, chords);
                    }
                    catch (FormatException e)
                    {
                        report($"{played.Place}: {e.Message}");
                    }
            Bars += chords.Length;
        }
    }

    void Write(SongTrack track, string[] bars, Chord[][] chords)
    {
        if (chords.Length % bars.Length != 0)
            throw new FormatException($"{bars.Length} bars do not fill a part of {chords.Length}");
        SongNote? held = null;
        for (int bar = 0; bar < chords.Length; bar++)
        {
            var steps = Step().Matches(bars[bar % bars.Length]);
            double length = (double)Beats / steps.Count;
            for (int i = 0; i < steps.Count; i++)
            {
                string step = steps[i].Value;
                if (step == "-" && held != null)
                    held.Beats += length;
                if (step == ".")
                    held = null;
                if (step is "-" or ".")
                    continue;
                double beat = i * length;
                double strength = (beat % 1) switch
                {
                    0 when beat == 0 => 1,
                    0 => .92,
                    .5 => .83,
                    _ => .74,
                };
                if (track.Reading == Reading.Drum)
                    strength = step switch
                    {
                        "X" => 1.25,
                        "o" => .45,
                        "x" => .9 * strength,
                        _ => throw new FormatException($"no stroke '{step}'"),
                    };
                else if (step == "o")
                    strength *= .6;
                var chord = chords[bar][i * chords[bar].Length / steps.Count];
                held = new SongNote((Bars + bar) * Beats + beat, Keys(track, step, chord), strength) { Beats = length };
                track.Notes.Add(held);
            }
        }
    }

    [GeneratedRegex("[#b]*.[',]*")]
    private static partial Regex Step();

    int[] Keys(SongTrack track, string step, Chord chord)
    {
        int lowest = track.Lowest ?? 69;
        if (track.Reading == Reading.Drum)
            return [lowest];

        int Above(int tone) => lowest + (tone - lowest % 12 + 24) % 12;
        if (track.Reading == Reading.Arp && step is "x" or "o")
            return [.. chord.Tones.Select(t => Above(chord.Root + t)).Order()];

        int digit = step.IndexOfAnyInRange('1', '9');
        if (digit < 0)
            throw new FormatException($"no note '{step}'");
        int degree = step[digit] - '1';
        int bend =
            step.Count(c => c == '#')
            - step.Count(c => c == 'b')
            + 12 * (step.Count(c => c == '\'') - step.Count(c => c == ','));
        int Climb(int from, int[] ladder) =>
            from + ladder[degree % ladder.Length] + 12 * (degree / ladder.Length) + bend;
        return track.Reading switch
        {
            Reading.Tune => [Climb(Above(tonic), scale)],
            Reading.Bass =>
            [
                Climb(
                    Above(chord.Bass),
                    [.. chord.Tones.Select(t => (chord.Root + t - chord.Bass + 24) % 12).Append(0).Distinct().Order()]
                ),
            ],
            _ => [Climb(0, [.. chord.Tones.Select(t => Above(chord.Root + t)).Order()])],
        };
    }

    // Swing lengthens the first half of each beat.
    public double Time(double beat)
    {
        double whole = Math.Floor(beat),
            share = beat - whole;
        share = share < .5 ? share * (1 + Swing) : .5 * (1 + Swing) + (share - .5) * (1 - Swing);
        return (whole + share) * 60 / Tempo;
    }
}
