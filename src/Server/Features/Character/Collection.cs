using Protocol;

namespace Server;

// 0 not yet, 1 to be claimed, 2 taken; for the bonus 3 and 4.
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

// Rewards for each weapon held in a run, and for its red form.
public sealed class Collection(Player player) : Feature(player)
{
    const int RedLevel = 6;

    SkillsState State => player.Get<SkillsState>();

    internal IEnumerable<Skill> All() => State.Met.Values;

    internal void Meet(int skill, int level)
    {
        if (Tables._skillCollectConfig.Rows.All(row => row.skillId != skill) || level is < 1 or > RedLevel)
            return;
        if (!State.Met.TryGetValue(skill, out var met))
            State.Met[skill] = met = new Skill { skillId = skill };
        met.skillState = Math.Max(met.skillState, 1);
        if (level == RedLevel)
            met.redSkillState = Math.Max(met.redSkillState, 1);
    }

    public object GetSkillCollectRewarrd(int id, int type)
    {
        var row = Known(Tables._skillCollectConfig.Rows.Find(row => row.skillId == id));
        var skill = Known(State.Met.GetValueOrDefault(id), ServerError.WrongState);
        switch (type)
        {
            case 0:
                Claim(ref skill.skillState, 1);
                break;
            case 1:
                Claim(ref skill.redSkillState, 1);
                break;
            case 2:
                Claim(ref skill.state, 3);
                break;
            default:
                throw new Refusal(ServerError.Unreadable);
        }
        if (skill is { skillState: 2, redSkillState: 2, state: 0 })
            skill.state = 3;
        return new { items = Bag.Gain(row.rewardItemId, row.rewardItemNum) };
    }

    static void Claim(ref int state, int ready)
    {
        Require(state <= ready, ServerError.NothingToDo);
        Require(state == ready, ServerError.WrongState);
        state++;
    }
}
