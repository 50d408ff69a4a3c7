namespace Engine;

// Plays a song with the instruments of the recipes.
static class Band
{
    public static Samples Play(Song song, Func<string, SoundRecipe> instrument, ParallelOptions workers)
    {
        int length = (int)Math.Round(song.Seconds * Tone.Rate);
        var tracks = new Stereo[song.Tracks.Count];
        Parallel.For(
            0,
            tracks.Length,
            workers,
            i => tracks[i] = Play(song, song.Tracks[i], instrument(song.Tracks[i].Instrument), length)
        );

        var mix = new Stereo(length);
        var sent = new Stereo(length);
        for (int t = 0; t < tracks.Length; t++)
        {
            float room = (float)song.Tracks[t].Room;
            for (int i = 0; i < length; i++)
            {
                mix.Left[i] += tracks[t].Left[i];
                mix.Right[i] += tracks[t].Right[i];
                sent.Left[i] += room * tracks[t].Left[i];
                sent.Right[i] += room * tracks[t].Right[i];
            }
        }
        var hall = new Reverb(song.Tail);
        if (song.Loops) // the end still rings in the room when the loop starts again
            for (int i = Math.Max(0, length - 3 * Tone.Rate); i < length; i++)
                hall.Pass(sent.Left[i], sent.Right[i]);
        for (int i = 0; i < length; i++)
        {
            var (left, right) = hall.Pass(sent.Left[i], sent.Right[i]);
            mix.Left[i] += left;
            mix.Right[i] += right;
        }
        mix.CutRumble(song.Loops);
        if (!song.Loops)
            FadeOut(mix);
        mix.Scale(Tone.Gain(song.Loudness - Loudness.Whole(mix)));
        for (int pass = 0; pass < 2; pass++)
        {
            mix.Soften();
            mix.Scale(Tone.Gain(song.Loudness - Loudness.Whole(mix)));
        }
        return new Samples(mix, wide: true);
    }

    static Stereo Play(Song song, SongTrack track, SoundRecipe instrument, int length)
    {
        var sound = new Stereo(length);
        var played = new Dictionary<(int, double, double, int), float[]>();
        var chance = new Chance(song.Name + track.Name, 0);
        bool drum = track.Reading == Reading.Drum;

        // Instruments meet at one loudness, an octave above their lowest note.
        var sample = Synthesiser.Play(
            instrument,
            new Played(track.Lowest is { } key ? Tone.Hertz(key + 12) : 440, 400, 1),
            0
        );
        double level = Tone.Gain(track.Level - 20 - Loudness.Loudest(new Stereo(sample, sample)));
        double left = level * Math.Sqrt(2) * Math.Cos((track.Pan + 1) * Math.PI / 4),
            right = level * Math.Sqrt(2) * Math.Sin((track.Pan + 1) * Math.PI / 4);

        int strokes = 0;
        foreach (var note in track.Notes)
        {
            double start = song.Time(note.Beat),
                lasts = .96 * (song.Time(note.Beat + note.Beats) - start);
            lasts = Math.Round(lasts * 1000 / 20) * 20; // rounded, so that equal notes are made once
            double strength = Math.Round(note.Strength, 1);
            foreach (int pitch in note.Keys)
            {
                var wanted = (pitch, lasts, strength, drum ? strokes++ % 4 : 0);
                if (!played.TryGetValue(wanted, out var samples))
                    played[wanted] = samples = Synthesiser.Play(
                        instrument,
                        new Played(Tone.Hertz(pitch), lasts, Math.Min(1, strength)),
                        wanted.Item4
                    );
                double gain = note.Strength * Tone.Gain(.7 * chance.Spread());
                double late = drum ? 0 : .004 * Math.Abs(chance.Spread());
                Add(
                    sound,
                    samples,
                    (int)Math.Round((start + late) * Tone.Rate),
                    (float)(gain * left),
                    (float)(gain * right),
                    song.Loops
                );
            }
        }
        if (instrument.Chorus > 0)
            Chorus.Add(sound, instrument.Chorus, .6, loop: song.Loops);
        return sound;
    }

    // Tails wrap round the end of a loop.
    static void Add(Stereo sound, float[] samples, int at, float left, float right, bool loop)
    {
        foreach (float s in samples)
        {
            if (at >= sound.Length)
            {
                if (!loop)
                    return;
                at %= sound.Length;
            }
            sound.Left[at] += left * s;
            sound.Right[at++] += right * s;
        }
    }

    static void FadeOut(Stereo sound)
    {
        int fade = Tone.Rate / 2;
        foreach (var channel in sound.Channels)
            for (int i = 0; i < fade; i++)
                channel[^(i + 1)] *= MathF.Pow((float)i / fade, 2);
    }
}
