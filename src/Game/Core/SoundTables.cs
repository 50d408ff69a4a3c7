using Engine;
using Tables;

namespace Game;

public enum SoundType
{
    CommonButton = 0,
    EnemyHit = 1,
    PlayerHit = 2,
    Skill_Rocket = 3,
    AddExperience = 4,
    EnemyDie = 5,
    EnemyDie_Pull = 6,
    EnemyDie_Special = 7,
    EnemyDie_Boss = 8,
    Warning_BigWave = 9,
    Warning_Boss = 10,
    Skill_BottleBoom = 11,
    Skill_BurnKeep = 12,
    CurrencyEffect_Gold = 13,
    CurrencyEffect_Diamond = 14,
    CurrencyEffect_Pow = 15,
    CurrencyEffect_Exp = 16,
    BossDie = 17,
    OpenDlg = 18,
    PropItemShow = 19,
}

public enum BgMusicType
{
    Main = 0,
    Chapter1 = 1,
}

public sealed class AudioClipStruct : IRow<AudioClipStruct>
{
    public SoundType type;
    public AudioClip clip = null!;
    public float volume = 1,
        pitch = 1,
        blend;
    public bool isLoop,
        isAlone; // alone: never two at once

    public static AudioClipStruct Parse(Cells c) =>
        new()
        {
            type = c.Enum<SoundType>(),
            clip = Audio.Instance.Clip(c.Text()),
            volume = c.Float(),
            pitch = Pitch(c.Float()),
            isLoop = c.Flag(),
            isAlone = c.Flag(),
            blend = c.More ? c.Float() : 0,
        };

    /// <summary>A pitch of 0 stands for the clip's own.</summary>
    internal static float Pitch(float pitch) => pitch == 0 ? 1 : pitch;
}

public sealed class BgAudioClipStruct : IRow<BgAudioClipStruct>
{
    public BgMusicType type;
    public AudioClip clip = null!;
    public float volume = 1,
        pitch = 1,
        blend;

    public static BgAudioClipStruct Parse(Cells c) =>
        new()
        {
            type = c.Enum<BgMusicType>(),
            clip = Audio.Instance.Clip(c.Text()),
            volume = c.Float(),
            pitch = AudioClipStruct.Pitch(c.Float()),
        };
}
