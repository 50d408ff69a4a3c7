using Engine;

namespace Game;

/// <summary>The player's three switches: music, effects and vibration. Each is on until it is switched off.</summary>
public sealed class SoundManager : Single<SoundManager>
{
    public const string Key_BGMusicStatus = "Key_BGMusicStatus",
        Key_SoundEffectStatus = "Key_SoundEffectStatus",
        Key_VibrateStatus = "Key_VibrateStatus";

    bool isBgMusicOpen = Read(Key_BGMusicStatus),
        isSoundEffectOpen = Read(Key_SoundEffectStatus),
        isVibrateOpen = Read(Key_VibrateStatus);

    /// <summary>Music or effects were switched.</summary>
    public readonly Signal OnSoundRefreshAction = new();

    /// <summary>Whether sound effects are on.</summary>
    public bool GetSoundEffectStatus => isSoundEffectOpen;

    /// <summary>Whether music is on.</summary>
    public bool GetBgMusicStatus => isBgMusicOpen;

    /// <summary>Whether vibration is on.</summary>
    public bool GetVibrateStatus => isVibrateOpen;

    /// <summary>Whether sound effects are on.</summary>
    public bool GetCurVoiceState() => isSoundEffectOpen;

    /// <summary>Whether music is on.</summary>
    public bool GetCurBgMusicState() => isBgMusicOpen;

    /// <summary>Whether vibration is on.</summary>
    public bool GetCurVibrateState() => isVibrateOpen;

    /// <summary>Flips the switch of the sound effects.</summary>
    public void SetSoundEffectStatus()
    {
        isSoundEffectOpen = !isSoundEffectOpen;
        Store(Key_SoundEffectStatus, isSoundEffectOpen);
        OnSoundRefreshAction.Raise();
    }

    /// <summary>Flips the switch of the music.</summary>
    public void SetBgMusicStatus() => SetBgMusicStatus(!isBgMusicOpen);

    public void SetBgMusicStatus(bool isFlag)
    {
        isBgMusicOpen = isFlag;
        Store(Key_BGMusicStatus, isBgMusicOpen);
        OnSoundRefreshAction.Raise();
    }

    /// <summary>Flips the switch of the vibration.</summary>
    public void SetVibrateStatus()
    {
        isVibrateOpen = !isVibrateOpen;
        Store(Key_VibrateStatus, isVibrateOpen);
    }

    static bool Read(string key) => Preferences.Instance.Int(key) != 0;

    static void Store(string key, bool on) => Preferences.Instance.Set(key, on ? 1 : 0);
}
