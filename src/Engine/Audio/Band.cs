namespace Engine;

/// <summary>
/// Plays a song with the instruments of the recipes, a piece at a time: it keeps a few seconds ahead of what is
/// heard, and only the finished samples stay in memory.
/// </summary>
sealed class Band
{
    const int Piece = Tone.Rate / 4;

    // A loop is played on past its end until all that rang over the seam has died away, and repeats from there.
    const int Overlap = 6 * Tone.Rate;
    const int Lead = 3 * Tone.Rate;
    const int FadeOut = Tone.Rate / 2;

    readonly Song song;
    readonly Musician[] musicians;
    readonly Reverb hall;
    readonly Stereo mix = new(Piece);
    readonly Stereo sent = new(Piece);
    readonly Stereo solo = new(Piece);
    readonly float gain;
    RumbleFilter leftRumble;
    RumbleFilter rightRumble;

    /// <summary>The song's samples, which grow with each <see cref="PlayOn"/>.</summary>
    public readonly Samples Samples;

    /// <summary>Prepares a song; <paramref name="instrument"/> gives the recipe for each track's instrument.</summary>
    public Band(Song song, Func<string, SoundRecipe> instrument)
    {
        this.song = song;
        int length = (int)Math.Round(song.Seconds * Tone.Rate);
        int overlap = song.Loops ? Overlap : 0;
        Samples = new Samples(length + overlap, loopStart: overlap);
        musicians =
        [
            .. song.Tracks.Select(track => new Musician(
                song,
                track,
                instrument(track.Instrument),
                length,
                Samples.Length
            )),
        ];
        hall = new Reverb(song.Tail);
        gain = (float)Tone.Gain(song.Gain);
    }

    /// <summary>Whether the listener is about to catch up.</summary>
    public bool IsDue => Samples.Ready < Samples.Heard + Lead;

    /// <summary>Makes the next quarter of a second. False when the song is whole.</summary>
    public bool PlayOn()
    {
        int from = Samples.Ready;
        mix.Clear();
        sent.Clear();
        foreach (var musician in musicians)
        {
            solo.Clear();
            musician.Play(solo, from);
            mix.Add(solo, 1);
            sent.Add(solo, (float)musician.Track.Room);
        }
        for (int i = 0; i < Piece; i++)
        {
            var (left, right) = hall.Pass(sent.Left[i], sent.Right[i]);
            float fade = song.Loops ? 1 : Math.Clamp((float)(Samples.Length - 1 - from - i) / FadeOut, 0, 1);
            mix.Left[i] = leftRumble.Pass(mix.Left[i] + left) * gain * fade * fade;
            mix.Right[i] = rightRumble.Pass(mix.Right[i] + right) * gain * fade * fade;
        }
        mix.Soften();
        Samples.Append(mix);
        return Samples.Ready < Samples.Length;
    }
}
