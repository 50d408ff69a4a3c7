using Protocol;
using Tables;

namespace Server;

/// <summary>
/// A weapon's rewards as the game reads them. The two forms have a ClaimState; "state" is that of the bonus.
/// </summary>
public sealed class Skill
{
    public int skillId,
        skillState,
        buffState,
        redSkillState,
        state;
}

public sealed class SkillsState
{
    public SortedDictionary<int, Skill> Met = [];
}

/// <summary>Rewards for each weapon held in a run, and for its red form.</summary>
public sealed class Collection(Player player) : Feature(player)
{
    const int RedLevel = 6;
    const int BonusReady = 3; // and 4 once it is taken

    SkillsState State => player.Get<SkillsState>();

    internal IEnumerable<Skill> All() => State.Met.Values;

    internal void Meet(int skill, int level)
    {
        if (Tables._skillCollectConfig.Rows.All(row => row.skillId != skill) || level is < 1 or > RedLevel)
            return;
        if (!State.Met.TryGetValue(skill, out var met))
            State.Met[skill] = met = new Skill { skillId = skill };
        met.skillState = Math.Max(met.skillState, ClaimState.Done);
        if (level == RedLevel)
            met.redSkillState = Math.Max(met.redSkillState, ClaimState.Done);
    }

    public object GetSkillCollectRewarrd(int id, int type)
    {
        var row = Known(Tables._skillCollectConfig.Rows.Find(row => row.skillId == id));
        var skill = Known(State.Met.GetValueOrDefault(id), ServerError.WrongState);
        switch (type)
        {
            case CollectionReward.Normal:
                Claim(ref skill.skillState, ClaimState.Done);
                break;
            case CollectionReward.Red:
                Claim(ref skill.redSkillState, ClaimState.Done);
                break;
            case CollectionReward.Bonus:
                Claim(ref skill.state, BonusReady);
                break;
            default:
                throw new Refusal(ServerError.Unreadable);
        }
        if (skill is { skillState: ClaimState.Claimed, redSkillState: ClaimState.Claimed, state: ClaimState.Open })
            skill.state = BonusReady;
        return new { items = Bag.Gain(row.rewardItemId, row.rewardItemNum) };
    }

    static void Claim(ref int state, int ready)
    {
        Require(state <= ready, ServerError.NothingToDo);
        Require(state == ready, ServerError.WrongState);
        state++;
    }
}
