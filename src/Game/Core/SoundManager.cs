using Engine;

namespace Game;

// The player's three switches: music, effects, vibration. On until they were switched off.
public sealed class SoundManager : Single<SoundManager>
{
    public const string Key_BGMusicStatus = "Key_BGMusicStatus",
        Key_SoundEffectStatus = "Key_SoundEffectStatus",
        Key_VibrateStatus = "Key_VibrateStatus";

    public bool isBgMusicOpen = Read(Key_BGMusicStatus),
        isSoundEffectOpen = Read(Key_SoundEffectStatus),
        isVibrateOpen = Read(Key_VibrateStatus);

    // Music or effects were switched.
    public readonly Signal OnSoundRefreshAction = new();

    public bool GetCurVoiceState() => isSoundEffectOpen;

    public bool GetCurBgMusicState() => isBgMusicOpen;

    public bool GetCurVibrateState() => isVibrateOpen;

    public void SetSoundEffectStatus()
    {
        Store(Key_SoundEffectStatus, isSoundEffectOpen = !isSoundEffectOpen);
        OnSoundRefreshAction.Raise();
    }

    public void SetBgMusicStatus() => SetBgMusicStatus(!isBgMusicOpen);

    public void SetBgMusicStatus(bool isFlag)
    {
        Store(Key_BGMusicStatus, isBgMusicOpen = isFlag);
        OnSoundRefreshAction.Raise();
    }

    public void SetVibrateStatus() => Store(Key_VibrateStatus, isVibrateOpen = !isVibrateOpen);

    static bool Read(string key) => Preferences.Instance.Int(key) != 0;

    static void Store(string key, bool on) => Preferences.Instance.Set(key, on ? 1 : 0);
}
