using Tables;

namespace Game;

/// <summary>
/// What a run wins: the stage's award with every bonus, then the gold and the things that were picked up.
/// </summary>
public static class RunRewards
{
    /// <summary>
    /// One cell of the result. "Bonus" is the part of its number that came on top of the stage's own award.
    /// </summary>
    public sealed record Line(PropItem Item, int Bonus, bool IsAward);

    /// <summary>The cells of the run that has just ended.</summary>
    public static List<Line> Of(StageInfo? stage, Enums.StageType type, bool isPass)
    {
        var factor = type switch
        {
            Enums.StageType.Normal => 1,
            Enums.StageType.DailyChallenge => 2,
            _ => 0,
        };
        var lines = new List<Line>();
        foreach (var award in stage?.passAward ?? [])
        {
            // A lost run brings half of each award, rounded down before the factor.
            var number = factor * (award.number / (isPass ? 1 : 2));
            if (number == 0)
                continue;
            var bonus = BonusOf(award.itemId, number);
            lines.Add(new(new() { itemId = award.itemId, number = number + bonus }, bonus, true));
        }
        if (Run.GameGold > 0)
            lines.Add(new(new() { itemId = Item.Gold, number = Run.GameGold }, 0, false));
        lines.AddRange(Run.GetResultPropList().Select(item => new Line(item, 0, false)));
        return lines;
    }

    static int BonusOf(int item, int number)
    {
        if (item is not (Item.Gold or Item.Experience))
            return 0;
        var kills = Run.KillEnemyNumber;
        var bonus =
            item == Item.Gold
                ? Hero.GetBountyHunter_Gold(kills)
                    + Round(Hero.m_Struct.goldUp_Reault * number)
                    + VipBonus(VipPrivilegeId.RunGold)
                : Hero.GetBountyHunter_Exp(kills) + VipBonus(VipPrivilegeId.RunExperience);
        if (Shop.IsActiveMothyCardSkill(MonthCardSkillId.RunBonus))
            bonus += Round(Shop.GetAllMothyCardSkill(MonthCardSkillId.RunBonus) / 100f * number);
        return bonus;

        int VipBonus(int privilege) => Round(number * Vip.GetVIPAddValue(privilege) / 100f);
    }

    static int Round(float number) => (int)MathF.Round(number);
}
