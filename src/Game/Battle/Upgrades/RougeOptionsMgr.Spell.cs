using Engine;
using Tables;

namespace Game;

// Which great spell the wizard's weapon turns into at its red level: levels 7 to 10 of its table.
public sealed partial class RougeOptionsMgr
{
    const int LesserSpells = 2; // the first of the unlocked ones

    /// <summary>The levels of the boost "Spell lore" at which the greater spells come up more often.</summary>
    public const int MoreGreatSpells = 3,
        MostGreatSpells = 5;

    /// <summary>True when the spell is drawn anew each time its card is shown.</summary>
    public bool isShowSkillMes;
    public readonly List<int> allLevelList = [];

    /// <summary>The <see cref="Spell"/> that was drawn for this run.</summary>
    public int curSelectSkillLevel = Spell.None;

    /// <summary>False until a spell has been drawn for this run.</summary>
    public bool IsSpellDrawn => curSelectSkillLevel > Spell.None;

    /// <summary>Forgets all spells, at the start of a run.</summary>
    public void InitHero_TobbleQuennetData()
    {
        isShowSkillMes = false;
        allLevelList.Clear();
        curSelectSkillLevel = Spell.None;
    }

    /// <summary>Unlocks spells. With the first of them the wizard's weapon can be offered.</summary>
    public void AddTobbleSkillLevel(List<int> lvList)
    {
        foreach (var level in lvList)
            if (!allLevelList.Contains(level))
                allLevelList.Add(level);
        if (CheckTobbleQuennetSkill() && !IsUnLockedSkill(Enums.RougeOptionsType.MagicalSpell))
            lockedWeaponList.Add(Enums.RougeOptionsType.MagicalSpell);
    }

    /// <summary>From now on the spell is drawn anew each time its card is shown.</summary>
    public void OpenShowSkillMes() => isShowSkillMes = true;

    /// <summary>Whether any spell is unlocked.</summary>
    public bool CheckTobbleQuennetSkill() => allLevelList.Count > 0;

    // The chance in percent of a greater spell, by the level of the critical boost.
    int GreaterSpellPercent =>
        GetSkillNumByType(Enums.RougeOptionsType.AddCritical) switch
        {
            < MoreGreatSpells => 20,
            < MostGreatSpells => 40,
            _ => 80,
        };

    /// <summary>Draws one of the unlocked spells.</summary>
    public void RandomTobbleSkillLevel()
    {
        if (!CheckTobbleQuennetSkill())
            return;
        allLevelList.Sort();
        var first = 0;
        var last = allLevelList.Count - 1;
        if (allLevelList.Count > LesserSpells)
        {
            if (BattleDice.Percent(GreaterSpellPercent))
                first = LesserSpells;
            else
                last = LesserSpells - 1;
        }
        curSelectSkillLevel = allLevelList[BattleDice.Between(first, last)];
        World.Current.Log.Info($"spell level {curSelectSkillLevel}");
    }

    /// <summary>The run's spell, which is drawn now if it has not been yet.</summary>
    /// <param name="userId">Not read.</param>
    public int GetCurTobbleSkillLevel(int userId)
    {
        if (!IsSpellDrawn)
            RandomTobbleSkillLevel();
        return curSelectSkillLevel;
    }
}
