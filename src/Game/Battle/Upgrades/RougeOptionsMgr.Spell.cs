using Engine;
using Tables;

namespace Game;

// Which great spell the wizard's weapon turns into at its red level: levels 7 to 10 of its table.
public sealed partial class RougeOptionsMgr
{
    const int NoSpell = 6;

    public bool isShowSkillMes; // drawn anew each time it is shown
    public readonly List<int> allLevelList = [];
    public int curSelectSkillLevel = NoSpell;

    public bool IsSpellDrawn => curSelectSkillLevel > NoSpell;

    public void InitHero_TobbleQuennetData()
    {
        isShowSkillMes = false;
        allLevelList.Clear();
        curSelectSkillLevel = NoSpell;
    }

    // With a first spell the weapon itself can be offered.
    public void AddTobbleSkillLevel(List<int> lvList)
    {
        foreach (var level in lvList)
            if (!allLevelList.Contains(level))
                allLevelList.Add(level);
        if (CheckTobbleQuennetSkill() && !IsUnLockedSkill(Enums.RougeOptionsType.MagicalSpell))
            lockedWeaponList.Add(Enums.RougeOptionsType.MagicalSpell);
    }

    public void OpenShowSkillMes() => isShowSkillMes = true;

    public bool CheckTobbleQuennetSkill() => allLevelList.Count > 0;

    // The two great ones come more often the higher the critical upgrade is.
    public void RandomTobbleSkillLevel()
    {
        if (!CheckTobbleQuennetSkill())
            return;
        allLevelList.Sort();
        var critical = Math.Max(1, GetSkillNumByType(Enums.RougeOptionsType.AddCritical));
        var (least, most) = (0, allLevelList.Count - 1);
        if (allLevelList.Count >= 3)
            (least, most) =
                BattleDice.Between(0, 99)
                >= critical switch
                {
                    < 3 => 80,
                    < 5 => 60,
                    _ => 20,
                }
                    ? (2, most)
                    : (0, 1);
        curSelectSkillLevel = allLevelList[BattleDice.Between(least, most)];
        World.Current.Log.Info($"spell level {curSelectSkillLevel}");
    }

    public int GetCurTobbleSkillLevel(int userId)
    {
        if (!IsSpellDrawn)
            RandomTobbleSkillLevel();
        return curSelectSkillLevel;
    }
}
