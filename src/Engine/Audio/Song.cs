using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// How a track reads its digits: as steps of the scale, of the chord, or of the chord from its bass; or as drum
/// strokes.
/// </summary>
enum Reading
{
    Tune,
    Arp,
    Bass,
    Drum,
}

/// <summary>
/// A note or chord of a track: the beat on which it starts, its keys (60 is C4), and its strength, where 1 is a
/// downbeat.
/// </summary>
sealed record SongNote(double Beat, int[] Keys, double Strength)
{
    /// <summary>How many beats it lasts.</summary>
    public double Beats;
}

/// <summary>One instrument's part in a song.</summary>
sealed class SongTrack
{
    /// <summary>Its name in the song's file.</summary>
    public required string Name;

    /// <summary>How it reads its bars.</summary>
    public required Reading Reading;

    /// <summary>Its lowest key, where 60 is C4; null for a track without pitch.</summary>
    public required int? Lowest;

    /// <summary>
    /// Its level in dB, its place from -1 (left) to 1 (right), and the share of it that goes to the echo.
    /// </summary>
    public required double Level,
        Pan,
        Room;

    /// <summary>Its notes, once the song has been composed.</summary>
    public readonly List<SongNote> Notes = [];

    /// <summary>The name of its instrument's recipe: the track "hrn.2" is a second "hrn".</summary>
    public string Instrument => Name.Split('.')[0];
}

/// <summary>A piece of music: instruments that read their bars against the chords of each part.</summary>
sealed partial class Song
{
    sealed record Line(string[] Bars, string Place);

    const int Beats = 4;
    static readonly int[] major = [0, 2, 4, 5, 7, 9, 11],
        minor = [0, 2, 3, 5, 7, 8, 10];

    /// <summary>Its name, and the file and line at which it begins.</summary>
    public string Name = "",
        Place = "";

    /// <summary>Its tracks, one for each instrument.</summary>
    public readonly List<SongTrack> Tracks = [];
    public int Bars;

    /// <summary>
    /// Its beats a minute, the share by which swing lengthens the first half of a beat, and its echo in ms.
    /// </summary>
    public double Tempo = 100,
        Swing,
        Tail = 1300;

    /// <summary>How loud the whole piece is meant to be, in LUFS. A test holds <see cref="Gain"/> against it.</summary>
    public double Loudness = -20;

    /// <summary>
    /// The dB that bring it to that loudness. A song is heard before it is whole, so it cannot measure itself.
    /// </summary>
    public double Gain;

    /// <summary>Whether it begins again at its end.</summary>
    public bool Loops = true;

    int tonic;
    int[] scale = major;
    string[] order = ["A"];
    readonly Dictionary<string, Dictionary<string, Line>> parts = [];
    Dictionary<string, Line>? part;

    /// <summary>The length of one round; for a song that does not loop, with the time in which it rings out.</summary>
    public double Seconds => Bars * Beats * 60 / Tempo + (Loops ? 0 : 1.6);

    /// <summary>Reads a song's first line. <paramref name="place"/> is its file and line, for messages.</summary>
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

    /// <summary>
    /// Reads a further line: a track ("+kal tune F4 -1 -18 28"), the start of a part ("[B:A]"), or bars ("kal 3--23-5-
    /// 6--5--.. *3").
    /// </summary>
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

    /// <summary>Writes out the notes of all parts. A line that cannot be read stays silent.</summary>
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

    /// <summary>The second of the song at which a beat falls, with swing.</summary>
    public double Time(double beat)
    {
        double whole = Math.Floor(beat),
            share = beat - whole;
        share = share < .5 ? share * (1 + Swing) : .5 * (1 + Swing) + (share - .5) * (1 - Swing);
        return (whole + share) * 60 / Tempo;
    }
}
