namespace Engine;

/// <summary>
/// One track of a song. Equal notes are made once, when they are first due, and dropped after their last use.
/// </summary>
sealed class Musician
{
    sealed class Note(Played played, int variant)
    {
        public float[]? Samples;
        public int Uses;

        public float[] Make(SoundRecipe instrument) => Samples ??= Synthesiser.Play(instrument, played, variant);
    }

    readonly record struct Stroke(int At, Note Note, float Gain);

    readonly SoundRecipe instrument;
    readonly Queue<Stroke> due;
    readonly List<Stroke> ringing = [];
    readonly Chorus? chorus;
    readonly float left;
    readonly float right;

    /// <summary>The track that it plays.</summary>
    public readonly SongTrack Track;

    /// <param name="length">Samples of one round of the song.</param>
    /// <param name="end">Samples to be played in all: a loop begins again before it.</param>
    public Musician(Song song, SongTrack track, SoundRecipe instrument, int length, int end)
    {
        Track = track;
        this.instrument = instrument;

        // All instruments are brought to one loudness, measured an octave above their lowest note.
        var middle = new Played(track.Lowest is { } key ? Tone.Hertz(key + 12) : 440, Length: 400, Strength: 1);
        var sample = Synthesiser.Play(instrument, middle, 0);
        double level = Math.Sqrt(2) * Tone.Gain(track.Level - 20 - Loudness.Loudest(new Stereo(sample, sample)));
        left = (float)(level * Math.Cos((track.Pan + 1) * Math.PI / 4));
        right = (float)(level * Math.Sin((track.Pan + 1) * Math.PI / 4));

        var strokes = new List<Stroke>();
        foreach (var stroke in Strokes(song, track))
            for (int at = stroke.At; at < end; at += length)
            {
                strokes.Add(stroke with { At = at });
                stroke.Note.Uses++;
            }
        due = new(strokes.OrderBy(stroke => stroke.At));

        // The chorus makes a whole number of turns in one round of the song, so that a loop has no click at its seam.
        if (instrument.Chorus > 0)
            chorus = new Chorus(instrument.Chorus, Math.Max(1, Math.Round(.6 * song.Seconds)) * Tone.Rate / length);
    }

    static IEnumerable<Stroke> Strokes(Song song, SongTrack track)
    {
        var notes = new Dictionary<(Played, int), Note>();
        var chance = new Chance(song.Name + track.Name, 0);
        bool isDrum = track.Reading == Reading.Drum;
        int beaten = 0;
        foreach (var written in track.Notes)
        {
            double start = song.Time(written.Beat);
            double seconds = .96 * (song.Time(written.Beat + written.Beats) - start);
            // Rounded, so that many notes are equal.
            double lasts = Math.Round(seconds * 1000 / 20) * 20;
            double strength = Math.Min(1, Math.Round(written.Strength, 1));
            foreach (int pitch in written.Keys)
            {
                var played = new Played(Tone.Hertz(pitch), lasts, strength);
                int variant = isDrum ? beaten++ % 4 : 0;
                if (!notes.TryGetValue((played, variant), out var note))
                {
                    note = new Note(played, variant);
                    notes[(played, variant)] = note;
                }
                double gain = written.Strength * Tone.Gain(.7 * chance.Spread());
                double late = isDrum ? 0 : .004 * Math.Abs(chance.Spread());
                yield return new((int)Math.Round((start + late) * Tone.Rate), note, (float)gain);
            }
        }
    }

    /// <summary>
    /// Plays into a silent piece that begins at this sample of the song. Pieces must follow one another.
    /// </summary>
    public void Play(Stereo piece, int from)
    {
        int to = from + piece.Length;
        while (due.TryPeek(out var next) && next.At < to)
            ringing.Add(due.Dequeue());
        for (int i = ringing.Count - 1; i >= 0; i--)
        {
            var (at, note, gain) = ringing[i];
            var samples = note.Make(instrument);
            for (int t = Math.Max(at, from); t < Math.Min(at + samples.Length, to); t++)
            {
                piece.Left[t - from] += gain * left * samples[t - at];
                piece.Right[t - from] += gain * right * samples[t - at];
            }
            if (at + samples.Length > to)
                continue;
            ringing.RemoveAt(i);
            if (--note.Uses == 0)
                note.Samples = null;
        }
        chorus?.Pass(piece);
    }
}
