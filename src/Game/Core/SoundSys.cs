using Engine;
using Tables;

namespace Game;

// Plays effects and music by type, and clips that widgets and weapons bring themselves.
public sealed class SoundSys : Single<SoundSys>
{
    public readonly List<AudioClipStruct> normalAudioList = Rows<AudioClipStruct>("effects.tsv");
    public readonly List<BgAudioClipStruct> bgAudioList = Rows<BgAudioClipStruct>("music.tsv");
    public readonly IReadOnlyList<AudioClip> tones = Audio.Instance.Clip("tone").Tones;
    public bool isOppenState; // effects are on

    static Voice Music => Audio.Instance.Music;

    public SoundSys()
    {
        SoundManager.Instance.OnSoundRefreshAction.Add(Refresh);
        Refresh();
    }

    // A row with a mistake is named in the log and stays silent.
    static List<T> Rows<T>(string file)
        where T : IRow<T>
    {
        var rows = new List<T>();
        string path = Path.Combine(Shipped.Content, "sounds", file);
        foreach (var cells in new Sheet(file, File.ReadAllText(path)).Rows())
        {
            try
            {
                rows.Add(T.Parse(cells));
            }
            catch (FormatException problem)
            {
                World.Current.Log.Info(problem.Message);
            }
        }
        return rows;
    }

    // Effects that sound already play on; music falls silent and later goes on where it was.
    void Refresh()
    {
        isOppenState = SoundManager.Instance.isSoundEffectOpen;
        Music.Paused = !SoundManager.Instance.isBgMusicOpen;
    }

    // Of two entries of one type the later counts.
    public void PlaySoundByType(SoundType type)
    {
        if (EffectOf(type) is { } sound)
            PlaySound(sound.clip, sound.volume, sound.pitch, sound.isLoop, sound.isAlone);
    }

    AudioClipStruct? EffectOf(SoundType type)
    {
        for (var i = normalAudioList.Count - 1; i >= 0; i--)
            if (normalAudioList[i].type == type)
                return normalAudioList[i];
        return null;
    }

    public void PlaySound(AudioClip clip, float volume, float pitch, bool isLoop, bool isAlone)
    {
        if (isOppenState)
            Audio.Instance.Play(clip, volume, pitch, isLoop, isAlone);
    }

    public void PlayerSoundEffect(AudioClip clip, float volume) => PlaySound(clip, volume, 1, false, false);

    public void PlayerSoundEffect(string clip, float volume) => PlayerSoundEffect(Audio.Instance.Clip(clip), volume);

    // Past the end the last tone plays.
    public void PlaySoundTone(int index, float volume, float pitch)
    {
        if (index >= 0 && tones.Count > 0)
            PlaySound(tones[Math.Min(index, tones.Count - 1)], volume, pitch, false, false);
    }

    public void StopSoundByType(SoundType type)
    {
        if (EffectOf(type) is { } sound)
            StopSound(sound.clip);
    }

    public void StopSound(AudioClip clip) => Audio.Instance.Stop(clip);

    public void ClearSound() => Audio.Instance.StopEffects();

    public void PlayBGMusic(BgMusicType type)
    {
        if (bgAudioList.FindLast(entry => entry.type == type) is not { } track)
            return;
        Music.Clip = track.clip;
        Music.Volume = track.volume;
        Music.Pitch = track.pitch;
        Music.Play();
    }

    public void StopBGMusic() => Music.Stop();
}

public sealed class VibrateSys : Single<VibrateSys>
{
    public void PlayVibrate()
    {
        if (SoundManager.Instance.isVibrateOpen)
            Device.Instance.Vibrate();
    }
}
