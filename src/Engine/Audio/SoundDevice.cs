using Raylib_cs;

namespace Engine;

// The thread that keeps the sound device fed. Without a device it ends at once and the game is silent.
sealed unsafe class SoundDevice : IDisposable
{
    const int Frames = 1024;

    readonly Mixer mixer;
    readonly Thread worker;
    volatile bool stopped;

    public SoundDevice(Mixer mixer)
    {
        this.mixer = mixer;
        worker = new Thread(Feed) { IsBackground = true, Name = "sound", Priority = ThreadPriority.AboveNormal };
        worker.Start();
    }

    void Feed()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return;
        Raylib.SetAudioStreamBufferSizeDefault(Frames);
        var stream = Raylib.LoadAudioStream(Tone.Rate, 32, 2);
        Raylib.PlayAudioStream(stream);
        var block = new float[2 * Frames];
        while (!stopped)
        {
            if (!Raylib.IsAudioStreamProcessed(stream))
            {
                Thread.Sleep(2);
                continue;
            }
            mixer.Fill(block);
            fixed (float* samples = block) Raylib.UpdateAudioStream(stream, samples, Frames);
        }
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    public void Dispose()
    {
        stopped = true;
        worker.Join(500);
    }
}
