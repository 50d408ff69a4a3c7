namespace Engine;

/// <summary>
/// Adds up the voices on the sound thread. The game hands over what it wants once a frame and never waits for a mix.
/// </summary>
sealed class Mixer(int voices)
{
    /// <summary>What one voice should play. A new <c>Start</c> number makes it begin anew.</summary>
    public record struct Part(Samples? Samples, float Gain, float Speed, bool Loop, bool Paused, int Start);

    struct Channel
    {
        public Samples? Samples;
        public double At;
        public float Gain;
        public int Start;
    }

    readonly Part[] wanted = new Part[voices],
        current = new Part[voices];
    readonly Channel[] channels = new Channel[voices];
    readonly Lock gate = new();
    float peak;

    /// <summary>Sets what the voices should play from the next block on. The game's thread calls it.</summary>
    public void Want(ReadOnlySpan<Part> parts)
    {
        lock (gate)
            parts.CopyTo(wanted);
    }

    /// <summary>Mixes the next block, with left and right samples in turn. The sound thread calls it.</summary>
    public void Fill(Span<float> block)
    {
        lock (gate)
            wanted.CopyTo(current, 0);
        block.Clear();
        for (int i = 0; i < channels.Length; i++)
            Add(ref channels[i], current[i], block);
        Limit(block);
    }

    static void Add(ref Channel channel, in Part part, Span<float> block)
    {
        float gain = part.Paused ? 0 : part.Gain;
        if (channel.Start != part.Start)
        {
            // What still sounds here fades out first, else it would click.
            if (channel.Gain > 0)
                gain = 0;
            else if (part.Samples == null && part.Loop)
                return; // not rendered yet: a loop may come late
            else
                channel = new Channel
                {
                    Samples = part.Samples,
                    Gain = gain,
                    Start = part.Start,
                };
        }
        if (channel.Samples is not { } samples || gain == 0 && channel.Gain == 0 && part.Paused)
            return;

        int length = samples.Length,
            frames = block.Length / 2;
        float from = channel.Gain / short.MaxValue,
            step = (gain - channel.Gain) / short.MaxValue / frames;
        channel.Gain = gain;
        var data = samples.Data;
        int ready = samples.Ready;
        samples.Heard = Math.Max(samples.Heard, (int)channel.At);
        int afterLast = part.Loop ? samples.LoopStart : length - 1;
        for (int i = 0; i < frames; i++, channel.At += part.Speed)
        {
            if (channel.At >= length)
            {
                if (!part.Loop)
                {
                    channel.Samples = null;
                    channel.Gain = 0;
                    return;
                }
                channel.At = samples.LoopStart + (channel.At - length) % (length - samples.LoopStart);
            }
            int here = (int)channel.At;
            int next = here + 1 < length ? here + 1 : afterLast;
            if (next >= ready)
                return; // a song waits for its band
            float between = (float)(channel.At - here),
                now = from + step * i;
            if (samples.Channels == 1)
            {
                float s = now * (data[here] + between * (data[next] - data[here]));
                block[2 * i] += s;
                block[2 * i + 1] += s;
            }
            else
            {
                block[2 * i] += now * (data[2 * here] + between * (data[2 * next] - data[2 * here]));
                block[2 * i + 1] += now * (data[2 * here + 1] + between * (data[2 * next + 1] - data[2 * here + 1]));
            }
        }
    }

    // Turns loud passages down, because the device would cut them off hard above 1.
    void Limit(Span<float> block)
    {
        const float ceiling = .9f;
        for (int i = 0; i < block.Length; i += 2)
        {
            peak = Math.Max(Math.Max(Math.Abs(block[i]), Math.Abs(block[i + 1])), .9997f * peak);
            if (peak <= ceiling)
                continue;
            block[i] *= ceiling / peak;
            block[i + 1] *= ceiling / peak;
        }
    }
}
