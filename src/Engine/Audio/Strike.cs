/*
 * Fills a caller's buffer with one strike, in place and in fixed stages. Render picks a source by
 * timbre (Bar, Pluck, plain noise, Grit or Wave), then applies drive, the filters and the
 * envelope, and lastly the gain. The caller sizes the buffer with Length, and Shape takes whatever
 * follows rise and hold as the fall, so both must agree on the envelope. Nothing is kept between
 * strikes except the state of the Chance that is passed in, so the order of its draws is part of
 * the sound.
 */
namespace Engine;

/// <summary>What a layer is played with: pitch in Hz, length in ms, strength 0 to 1.</summary>
readonly record struct Played(double Note, double Length, double Strength);

/// <summary>
/// Renders one strike of one layer. It works at twice the clip's rate, so that bright voices make no false tones.
/// </summary>
static class Strike
{
    /// <summary>The samples a second at which strikes are rendered.</summary>
    public const int Rate = 2 * Tone.Rate;
    /// <summary>
    /// The ms that one sample lasts, about .0113, so i * Ms is the time of sample i.
    /// </summary>
    const double Ms = 1000.0 / Rate;

    // Struck and plucked things fall silent by themselves; the others follow their envelope.
    static bool RingsOut(SoundLayer layer) => layer.Timbre is Timbre.Bar or Timbre.Pluck;

    static (double Attack, double Hold, double Fall) Envelope(SoundLayer layer, double length)
    {
        const double damped = 90;
        // A bar or pluck with a hold is damped when the hold ends and falls in 90 ms, whatever its
        // decay says. Without a hold it gets its whole decay.
        double fall = RingsOut(layer) && layer.Hold != null ? damped : layer.Decay.With(length).Start;
        return (layer.Attack.With(length).Start, layer.Hold?.With(length).Start ?? 0, fall);
    }

    /// <summary>How many ms one strike of a layer lasts when the note is played for so many.</summary>
    public static double Length(SoundLayer layer, double length)
    {
        var (attack, hold, fall) = Envelope(layer, length);
        return attack + hold + fall;
    }

    /// <summary>
    /// Renders a strike into <paramref name="x"/>, with its peak at <paramref name="level"/> dB and shifted by so many
    /// semitones.
    /// </summary>
    public static void Render(
        Span<double> x,
        SoundLayer layer,
        Glide pitch,
        double shift,
        in Played played,
        double level,
        Chance chance
    )
    {
        // One factor moves the pitch and the filters' cut-offs alike: a shift of 12 gives 2.
        double factor = Tone.Shift(shift);
        pitch = pitch.With(played.Note, factor);
        // A soft strike of a bar or pluck is duller: strength 0 leaves .55 of the brightness,
        // strength 1 all of it.
        double brightness = layer.Brightness * (RingsOut(layer) ? .55 + .45 * played.Strength : 1);
        // Bar and Wave add to what is there, and a rented buffer may hold older samples.
        x.Clear();
        switch (layer.Timbre)
        {
            case Timbre.Bar:
                Bar(x, layer, pitch, brightness);
                break;
            case Timbre.Pluck:
                Pluck(x, pitch.Start, layer.Decay.Start, brightness, chance);
                break;
            case Timbre.Noise:
                foreach (ref double s in x)
                    s = chance.Spread();
                break;
            case Timbre.Grit:
                Grit(x, pitch, chance);
                break;
            default:
                Wave(x, layer, pitch, played.Strength, chance);
                break;
        }
        // Drive comes before the filters, so that they also shape the overtones it adds.
        if (layer.Drive > 0)
            foreach (ref double s in x)
                s = Math.Tanh(layer.Drive * s);
        Filter(x, layer.LowPass?.With(played.Note, factor), StateFilter.Kind.Low, layer.Quality);
        Filter(x, layer.BandPass?.With(played.Note, factor), StateFilter.Kind.Band, layer.Quality);
        Filter(x, layer.HighPass?.With(played.Note, factor), StateFilter.Kind.High, .7);
        // The peak is measured after envelope and tremolo, so the gain below brings the loudest
        // sample that is really heard to the wanted level.
        double peak = Shape(x, layer, Envelope(layer, played.Length));

        double gain = Tone.Gain(level) / peak;
        // A bell curve over octaves: a pitch one width away from the centre keeps exp(-.5), about
        // .61, of its gain.
        if (layer.Bell is var (centre, width))
            gain *= Math.Exp(-.5 * Math.Pow(Math.Log2(pitch.Start / centre) / width, 2));
        double own = Tone.Gain(layer.Level.Start);
        for (int i = 0; i < x.Length; i++)
        {
            // A moving level is worked out anew at every eighth sample only, to save calls of
            // Math.Pow.
            if (layer.Level.Moves && i % 8 == 0)
                own = Tone.Gain(layer.Level.At(i * Ms));
            x[i] *= gain * own;
        }
    }

    static void Bar(Span<double> x, SoundLayer layer, Glide pitch, double brightness)
    {
        // Each mode is quieter than the one before by the factor brightness. It is multiplied
        // before the skip below, so modes that are left out count too.
        double loudness = 1;
        foreach (var (ratio, level, decay) in layer.Modes)
        {
            double hertz = pitch.Start * ratio,
                real = 0,
                imaginary = level * loudness;
            loudness *= brightness;
            if (hertz > 18000)
                continue;
            // The factor for each sample that brings this mode down by 60 dB (10 to the power -3)
            // in its decay time.
            double fade = Math.Pow(10, -3 * Ms / (layer.Decay.Start * decay));
            double turn = 2 * Math.PI * hertz / Rate,
                cos = Math.Cos(turn) * fade,
                sin = Math.Sin(turn) * fade;
            // Turning and shrinking the pair (real, imaginary) gives a fading sine without a
            // Math.Sin for each sample. It starts at real = 0, so there is no click.
            foreach (ref double s in x)
            {
                s += real;
                (real, imaginary) = (real * cos + imaginary * sin, imaginary * cos - real * sin);
            }
        }
    }

    // A delay line of one period that loses its highs at every pass.
    static void Pluck(Span<double> x, double hertz, double decay, double brightness, Chance chance)
    {
        brightness = Math.Clamp(.5 * brightness, .05, .95);
        // The low-pass in the loop delays by loss / (1 - loss) samples, which is taken off the
        // line or the note would be flat. At 441 Hz and brightness 1 the period is 200 and the
        // loss .275, so the delay is 199.62: 199 whole samples and .62 between.
        double period = Rate / hertz,
            loss = .55 * (1 - brightness),
            delay = period - loss / (1 - loss);
        int length = (int)delay,
            picked = Math.Max(1, (int)(length * .19));
        double between = delay - length;

        var noise = new double[length];
        double smooth = 0,
            power = 0;
        for (int i = 0; i < length; i++)
        {
            smooth += (chance.Spread() - smooth) * (.15 + .6 * brightness);
            noise[i] = smooth;
        }
        var line = new double[length + 1];
        for (int i = 0; i < length; i++)
        {
            // Subtracting the noise from 19% further on weakens some overtones, as plucking a
            // string at that point does.
            line[i] = noise[i] - noise[(i + picked) % length];
            power += line[i] * line[i];
        }
        // Brings the noise to an effective value of 1 / 2.2, so that drive meets the same level
        // whatever was drawn.
        double even = 1 / (2.2 * Math.Sqrt(power / length));
        for (int i = 0; i < length; i++)
            line[i] *= even;

        double fade = Math.Pow(10, -3 * period * Ms / decay),
            low = 0;
        int oldest = 0;
        foreach (ref double s in x)
        {
            // The ring has length + 1 places: the oldest was written length + 1 samples ago, the
            // next one length ago. Blending them gives the fractional delay. The oldest is
            // overwritten only after it was read.
            int next = oldest == length ? 0 : oldest + 1;
            s = line[oldest] * between + line[next] * (1 - between);
            low = (1 - loss) * s + loss * low;
            line[oldest] = low * fade;
            oldest = next;
        }
    }

    static void Grit(Span<double> x, Glide density, Chance chance)
    {
        double spark = 0;
        for (int i = 0; i < x.Length; i++)
        {
            // The glide is read as sparks a second here, not as a pitch: 882 makes a chance of .01
            // for each sample.
            if (chance.Share() < density.At(i * Ms) / Rate)
                spark = chance.Spread() * (1 + 3 * chance.Share());
            x[i] = spark;
            spark *= .82;
        }
    }

    static void Wave(Span<double> x, SoundLayer layer, Glide pitch, double strength, Chance chance)
    {
        var (copies, cents) = layer.Unison;
        bool moves = pitch.Moves || layer.Vibrato.Hertz > 0;
        for (int copy = 0; copy < copies; copy++)
        {
            // Spreads the copies evenly from -cents to +cents; three get -1, 0 and 1 times it. A
            // single copy is handled apart, as copies - 1 would divide by zero.
            double detune = copies == 1 ? 1 : Tone.Shift(cents / 100 * (2.0 * copy / (copies - 1) - 1));
            double phase = copies == 1 ? 0 : chance.Share(),
                modulator = 0;
            double step = pitch.Start * detune / Rate;
            for (int i = 0; i < x.Length; i++)
            {
                if (moves && i % 8 == 0)
                    step = pitch.At(i * Ms) * detune * Wobble(layer.Vibrato, i * Ms) / Rate;
                // A square jumps twice in a period, up at 0 and down at .5, so it needs two
                // corners of opposite sign. With modulation, a stronger strike has a larger index
                // and so more overtones.
                x[i] += layer.Timbre switch
                {
                    Timbre.Saw => 2 * phase - 1 - Corner(phase, step),
                    Timbre.Sqr => (phase < .5 ? 1 : -1) + Corner(phase, step) - Corner((phase + .5) % 1, step),
                    _ when layer.Modulation is var (_, index) => Math.Sin(
                        2 * Math.PI * phase + index.At(i * Ms) * strength * Math.Sin(2 * Math.PI * modulator)
                    ),
                    _ => Math.Sin(2 * Math.PI * phase),
                };
                phase += step;
                // Corner and the square rely on a phase from 0 up to 1.
                phase -= Math.Floor(phase);
                if (layer.Modulation is var (ratio, _))
                    modulator = (modulator + step * ratio) % 1;
            }
        }
    }

    static double Wobble((double Hertz, double Cents, double Delay) vibrato, double ms)
    {
        if (vibrato.Hertz == 0)
            return 1;
        // After the delay the vibrato swells over 250 ms: with a delay of 200 it has half its
        // depth at 325 ms.
        double depth = vibrato.Delay == 0 ? 1 : Math.Clamp((ms - vibrato.Delay) / 250, 0, 1);
        return Tone.Shift(vibrato.Cents / 100 * depth * Math.Sin(2 * Math.PI * vibrato.Hertz * ms / 1000));
    }

    // Rounds the jump of a saw or square (polyBLEP), which would ring at foreign pitches.
    static double Corner(double phase, double step)
    {
        // Just after the jump the correction runs from -1 to 0, just before it from 0 to 1. A saw
        // thus passes through 0 at the jump instead of leaping from 1 to -1.
        if (phase < step)
        {
            phase /= step;
            return phase + phase - phase * phase - 1;
        }
        if (phase <= 1 - step)
            return 0;
        phase = (phase - 1) / step;
        return phase * phase + phase + phase + 1;
    }

    static void Filter(Span<double> x, Glide? cutoff, StateFilter.Kind kind, double quality)
    {
        if (cutoff is not { } hertz)
            return;
        var (first, second) = (new StateFilter(), new StateFilter());
        for (int i = 0; i < x.Length; i++)
        {
            // The first sample must tune, since a new filter has only zeros as coefficients. Later
            // tuning leaves the filter's memory alone, so a moving cut-off does not click.
            if (i == 0 || hertz.Moves && i % 8 == 0)
            {
                double now = hertz.At(i * Ms);
                first.Tune(now, quality);
                second.Tune(now, quality);
            }
            x[i] = first.Pass(x[i], kind);
            if (kind != StateFilter.Kind.High)
                x[i] = second.Pass(x[i], kind);
        }
    }

    // Rise, hold, fall to -60 dB, the last of it faded out. Returns the peak.
    static double Shape(Span<double> x, SoundLayer layer, (double Attack, double Hold, double Fall) envelope)
    {
        bool ringsOut = RingsOut(layer);
        int rise = (int)(envelope.Attack / Ms),
            hold = (int)(envelope.Hold / Ms),
            fall = x.Length - rise - hold;
        // A bar or pluck without a hold already decays in its source, so a second decay here would
        // shorten it.
        double faded = ringsOut ? .3 : .2,
            loss = ringsOut && hold == 0 ? 1 : Math.Pow(10, -3.0 / Math.Max(1, fall));
        double level = 1,
            peak = 1e-9;
        for (int i = 0; i < x.Length; i++)
        {
            double now = 1;
            if (i < rise)
                now = Math.Pow(Math.Sin(Math.PI / 2 * i / rise), 2);
            else if (i >= rise + hold)
            {
                // Runs from 1 down towards 0 over the fall; the fade acts in the last .3 or .2 of
                // it.
                double left = (double)(x.Length - i) / fall;
                now = (level *= loss) * Math.Min(1, left / faded);
            }
            if (layer.Tremolo.Hertz > 0)
                now *= 1 - layer.Tremolo.Depth * (.5 - .5 * Math.Cos(2 * Math.PI * layer.Tremolo.Hertz * i / Rate));
            x[i] *= now;
            peak = Math.Max(peak, Math.Abs(x[i]));
        }
        return peak;
    }
}
