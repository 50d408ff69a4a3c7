/*
 * Mixes the layers of a recipe into one channel at the doubled rate, halves that to the clip rate,
 * and finishes effects in stereo. Play sets up the buffer and the Chance, and Add walks the
 * layers, calling itself for nested recipes. Effect builds on Play, and the order of its steps
 * matters: loudness is measured once chorus, echo, loop and rumble filter are done, and peaks are
 * softened only after the gain.
 */
using System.Buffers;

namespace Engine;

/// <summary>Turns recipes into samples.</summary>
static class Synthesiser
{
    /// <summary>The samples of a recipe that is played once, in one channel and without echo.</summary>
    public static float[] Play(SoundRecipe recipe, in Played played, int variant)
    {
        int length = (int)(recipe.Length(played.Length) / 1000 * Strike.Rate) + 16;
        // A rented array may be longer than asked and hold old data, hence the clearing. The
        // margins give the halving filter silence to read on both sides.
        var room = ArrayPool<float>.Shared.Rent(length + HalfBand.Before + HalfBand.After);
        Array.Clear(room);
        var mix = room.AsSpan(HalfBand.Before, length);
        Add(recipe, shift: 0, start: 0, level: 0, played, new Chance(recipe.Name, variant), mix);
        var halved = HalfBand.Halve(room, length);
        ArrayPool<float>.Shared.Return(room);
        return halved;
    }

    static void Add(
        SoundRecipe recipe,
        double shift,
        double start,
        double level,
        in Played played,
        Chance chance,
        Span<float> mix
    )
    {
        // Start, shift and level add up on the way down through nested recipes. One Chance serves
        // them all, so a new or moved layer that draws from it changes the random values of those
        // after it.
        foreach (var layer in recipe.Layers)
        {
            double at = start + layer.Start,
                by = shift + layer.Shift;
            if (layer.Recipe != null)
            {
                Add(layer.Recipe, by, at, level + layer.Level.Start, played, chance, mix);
                continue;
            }
            int length = (int)(Strike.Length(layer, played.Length) / 1000 * Strike.Rate);
            var samples = ArrayPool<double>.Shared.Rent(length);
            for (int i = 0; i < layer.Count; i++)
            {
                double scatter = layer.Scatter;
                // The first strike is never moved in time. Without scatter nothing is drawn here.
                double late = scatter > 0 && i > 0 ? chance.Spread() * .35 * layer.Spacing : 0;
                double off = scatter > 0 ? chance.Spread() * scatter : 0;
                double soft = scatter > 0 ? -3 * chance.Share() : 0;
                var strike = samples.AsSpan(0, length);
                Strike.Render(
                    strike,
                    layer,
                    layer.Pitches[i % layer.Pitches.Length],
                    by + layer.ShiftStep * i + off,
                    played,
                    level + layer.LevelStep * i + soft,
                    chance
                );
                // A strike can be early, as the spread may be negative, so its start is kept at 0
                // or later. What would pass the end of the mix is dropped.
                int first = (int)(Math.Max(0, at + i * layer.Spacing + late) / 1000 * Strike.Rate);
                for (int s = 0; s < length && first + s < mix.Length; s++)
                    mix[first + s] += (float)strike[s];
            }
            ArrayPool<double>.Shared.Return(samples);
        }
    }

    /// <summary>Renders one take of an effect, with chorus and echo, as loud as its family says.</summary>
    public static Samples Effect(SoundRecipe recipe, SoundFamily family, int variant)
    {
        // A recipe with tones needs one for each variant that is asked for.
        double note = recipe.Tones.Length > 0 ? Tone.Hertz(recipe.Tones[variant]) : 440;
        var mono = Play(recipe, new Played(note, Length: 300, Strength: 1), variant);
        bool wide = recipe.Chorus > 0 || recipe.Room != null;
        // The right channel is a copy, because the steps below change the arrays in place.
        var sound = new Stereo(mono, (float[])mono.Clone());
        if (recipe.Chorus > 0)
            new Chorus(recipe.Chorus, .7).Pass(sound);
        if (recipe.Room is var (mix, tail))
            Reverb.Add(sound, mix, tail);
        bool loop = recipe.Loop > 0;
        if (loop)
            sound = Loop(sound, (int)(recipe.Loop / 1000 * Tone.Rate));
        sound.CutRumble(loop);
        // Wanted less measured dB: a sound at -20 that should be at -14 gets 6 dB more.
        sound.Scale(Tone.Gain(family.Loudness + recipe.Level - Loudness.Loudest(sound)));
        sound.Soften();
        if (!loop)
            CutSilence(sound);
        return new Samples(sound, wide);
    }

    // What follows the loop's end fades into its start.
    static Stereo Loop(Stereo sound, int length)
    {
        // Leaves out the first 150 ms, where the sound still builds up, and blends over 250 ms.
        int skipped = (int)(.15 * Tone.Rate),
            blend = (int)(.25 * Tone.Rate);
        if (sound.Length < skipped + length + blend)
            sound.Resize(skipped + length + blend);
        float[] Channel(float[] x)
        {
            var y = x.AsSpan(skipped, length).ToArray();
            for (int i = 0; i < Math.Min(blend, length); i++)
            {
                double turn = Math.PI / 2 * i / blend;
                // The first sample is wholly the one that followed the loop's last, so the seam is
                // continuous. Sine and cosine keep the power even through the blend.
                y[i] = (float)(y[i] * Math.Sin(turn) + x[skipped + length + i] * Math.Cos(turn));
            }
            return y;
        }
        return new Stereo(Channel(sound.Left), Channel(sound.Right));
    }

    static void CutSilence(Stereo sound)
    {
        float silence = (float)Tone.Gain(-78);
        int end = sound.Length;
        while (end > 100 && Math.Abs(sound.Left[end - 1]) < silence && Math.Abs(sound.Right[end - 1]) < silence)
            end--;
        sound.Resize(end);
        // The fade takes at most 220 samples (5 ms) and ends at exactly 0.
        int fade = Math.Min(end / 4, Tone.Rate / 200);
        foreach (var channel in sound.Channels)
            for (int i = 0; i < fade; i++)
                channel[end - 1 - i] *= (float)i / fade;
    }
}
