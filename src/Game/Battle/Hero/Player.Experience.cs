using Engine;

namespace Game;

// Experience of the run. The HUD's bar sets the pace: the hero rises when it has filled, one level after another.
public sealed partial class Player
{
    const float IdleSeconds = 10;

    public int curLevel = 1,
        curExperienceValue,
        nextLevelUpExperienceValue;
    public bool isSelectTwiceSkill; // two picks at every level

    bool isLongTimeNotAddExp;
    float activeAddExpTime = IdleSeconds;
    Action<int>? addAgain;

    // Past the last row its need goes on.
    static int Need(int level) =>
        Config._playerConfig.GetPlayerInfo(Math.Min(level, Config._playerConfig.GetLevelMax()))!.exp;

    public void AddExperienceValue(int exp)
    {
        var gain = (int)MathF.Round((1 + m_Struct.exp_StartAdd + m_Struct.exp_skin) * exp);
        curExperienceValue += gain;
        // After a level the bar asks again with 0, and what was left over shows.
        BattleScreens.FillInfoShow(
            (float)curExperienceValue / nextLevelUpExperienceValue,
            addAgain ??= AddExperienceValue
        );
        if (gain <= 0)
            return;
        Sounds.PlaySoundByType(SoundType.AddExperience);
        activeAddExpTime = IdleSeconds;
    }

    public void IsLevelUp(Action<int>? cb)
    {
        if (curExperienceValue < nextLevelUpExperienceValue || isDie || !GameState.IsPlaying)
            return;
        if (Has(6004))
            RecoveryHp(0.1f, false);
        if (Has(6045))
            StartLevelUpBonus();
        LevelUpPlayerInfo(1);
        cb?.Invoke(curLevel);
    }

    public void LevelUpPlayerInfo(int level)
    {
        curLevel += level;
        curExperienceValue -= nextLevelUpExperienceValue;
        nextLevelUpExperienceValue = Need(curLevel);
        Theatre.Play("levelup", Place, important: true);
        BattleScreens.ShowRougeOptions(isSelectTwiceSkill ? 2 : 1);
    }

    void IdleExperience()
    {
        if (!isLongTimeNotAddExp || (activeAddExpTime -= Clock.Delta) > 0)
            return;
        activeAddExpTime = IdleSeconds;
        AddExperienceValue((int)MathF.Round(nextLevelUpExperienceValue * 0.2f));
    }

    // After the run's first pick.
    public void Entry_FirstSelectSkill(Action cb)
    {
        if (Has(6003))
            cb();
    }

    public void CreateRougeEffect() => Theatre.Play("chosen", Place, 1.6f, important: true);
}
