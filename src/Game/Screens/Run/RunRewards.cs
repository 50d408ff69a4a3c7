using Tables;

namespace Game;

// What a run wins: the stage's award with every bonus, then the gold and the things that were picked up.
public static class RunRewards
{
    // Bonus: how much of the number came on top of the stage's own award.
    public sealed record Line(PropItem Item, int Bonus, bool IsAward);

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
            // A lost run brings the lower half of each award.
            if (factor * (award.number / (isPass ? 1 : 2)) is not 0 and var number)
                lines.Add(
                    new(
                        new() { itemId = award.itemId, number = number + BonusOf(award.itemId, number) },
                        BonusOf(award.itemId, number),
                        true
                    )
                );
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
                    + Vip(VipPrivilegeId.RunGold)
                : Hero.GetBountyHunter_Exp(kills) + Vip(VipPrivilegeId.RunExperience);
        var cards = Shop;
        if (cards.IsActiveMothyCardSkill(MonthCardSkillId.RunBonus))
            bonus += Round(cards.GetAllMothyCardSkill(MonthCardSkillId.RunBonus) / 100f * number);
        return bonus;

        int Vip(int privilege) => Round(number * VipDataMgr.Instance.GetVIPAddValue(privilege) / 100f);
    }

    static int Round(float number) => (int)MathF.Round(number);
}
