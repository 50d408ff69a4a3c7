using Engine;
using Tables;

namespace Game;

/// <summary>Plays effects and music by type, and clips that widgets and weapons bring themselves.</summary>
public sealed class SoundSys : Single<SoundSys>
{
    public readonly List<AudioClipStruct> normalAudioList = Rows<AudioClipStruct>("effects.tsv");
    public readonly List<BgAudioClipStruct> bgAudioList = Rows<BgAudioClipStruct>("music.tsv");
    public readonly IReadOnlyList<AudioClip> tones = Audio.Instance.Clip("tone").Tones;
    public bool isOppenState; // effects are on

    static Voice _bgAudioSource => Audio.Instance.Music;

    public SoundSys()
    {
        Switches.OnSoundRefreshAction.Add(Refresh);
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
        isOppenState = Switches.GetSoundEffectStatus;
        _bgAudioSource.Paused = !Switches.GetBgMusicStatus;
    }

    /// <summary>Plays the effect of a type. Of two entries of one type the later counts.</summary>
    public void PlaySoundByType(SoundType type)
    {
        if (EffectOf(type) is { } sound)
            PlaySound(sound.clip, sound.volume, sound.pitch, sound.blend, sound.isLoop, sound.isAlone);
    }

    AudioClipStruct? EffectOf(SoundType type)
    {
        for (var i = normalAudioList.Count - 1; i >= 0; i--)
            if (normalAudioList[i].type == type)
                return normalAudioList[i];
        return null;
    }

    /// <summary>Plays a clip while sound effects are on.</summary>
    /// <param name="blend">
    /// 0 is flat, 1 placed in the world. Effects sound where the listener is, so both come to the same.
    /// </param>
    /// <param name="isAlone">Skips the sound while a copy of it plays.</param>
    public void PlaySound(AudioClip clip, float volume, float pitch, float blend, bool isLoop, bool isAlone)
    {
        if (isOppenState)
            Audio.Instance.Play(clip, volume, pitch, isLoop, isAlone);
    }

    public void PlayerSoundEffect(AudioClip clip, float volume) =>
        PlaySound(clip, volume, pitch: 1, blend: 0, isLoop: false, isAlone: false);

    /// <summary>Plays the clip of that name once. The volume goes from 0 to 1.</summary>
    public void PlayerSoundEffect(string clip, float volume) => PlayerSoundEffect(Audio.Instance.Clip(clip), volume);

    /// <summary>Plays a step of the scale of tones. An index past its end plays the last.</summary>
    public void PlaySoundTone(int index, float volume, float pitch)
    {
        if (index >= 0 && tones.Count > 0)
            PlaySound(tones[Math.Min(index, tones.Count - 1)], volume, pitch, blend: 0, isLoop: false, isAlone: false);
    }

    /// <summary>Stops every playing copy of that type's effect.</summary>
    public void StopSoundByType(SoundType type)
    {
        if (EffectOf(type) is { } sound)
            StopSound(sound.clip);
    }

    public void StopSound(AudioClip clip) => Audio.Instance.Stop(clip);

    /// <summary>Stops all effects. The music plays on.</summary>
    public void ClearSound() => Audio.Instance.StopEffects();

    /// <summary>Starts the music of a type from its beginning.</summary>
    public void PlayBGMusic(BgMusicType type)
    {
        if (bgAudioList.FindLast(entry => entry.type == type) is not { } track)
            return;
        _bgAudioSource.Clip = track.clip;
        _bgAudioSource.Volume = track.volume;
        _bgAudioSource.Pitch = track.pitch;
        _bgAudioSource.Play();
    }

    /// <summary>Stops the music.</summary>
    public void StopBGMusic() => _bgAudioSource.Stop();

    public void BGMusicVolumeControl(float _volume) => _bgAudioSource.Volume = _volume;
}

/// <summary>Lets the device vibrate, if the player has that switched on.</summary>
public sealed class VibrateSys : Single<VibrateSys>
{
    public void PlayVibrate()
    {
        if (Switches.GetVibrateStatus)
            Device.Instance.Vibrate();
    }
}
