using Engine;
using Tables;

namespace Game;

/// <summary>The effects that code asks for by kind. content/sounds/effects.tsv gives each its clip.</summary>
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

/// <summary>The pieces of music: one for the main window, one for the runs.</summary>
public enum BgMusicType
{
    Main = 0,
    Chapter1 = 1,
}

/// <summary>A row of effects.tsv: how one type of effect is played.</summary>
public sealed class AudioClipStruct : IRow<AudioClipStruct>
{
    /// <summary>The effect that this row is for.</summary>
    public SoundType type;

    /// <summary>What is played.</summary>
    public AudioClip clip = null!;

    /// <summary>The volume from 0 to 1, the pitch as a factor, and how far the sound is placed in the world.</summary>
    public float volume = 1,
        pitch = 1,
        blend;

    /// <summary>Whether it repeats until it is stopped, and whether it is skipped while a copy of it plays.</summary>
    public bool isLoop,
        isAlone;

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

/// <summary>A row of music.tsv: how one piece of music is played.</summary>
public sealed class BgAudioClipStruct : IRow<BgAudioClipStruct>
{
    /// <summary>The piece that this row is for.</summary>
    public BgMusicType type;

    /// <summary>What is played.</summary>
    public AudioClip clip = null!;

    /// <summary>The volume from 0 to 1 and the pitch as a factor. Music is never placed in the world.</summary>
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
