using Protocol;
using Tables;

namespace Server;

/// <summary>A weapon's rewards. The two forms have a ClaimState; "state" is that of the bonus.</summary>
public sealed class Skill
{
    public int skillId,
        skillState,
        buffState,
        redSkillState,
        state;
}

/// <summary>The weapons that the player has held, by their numbers.</summary>
public sealed class SkillsState
{
    public SortedDictionary<int, Skill> Met = [];
}

/// <summary>Rewards for each weapon held in a run, and for its red form.</summary>
public sealed class Collection(Player player) : Feature(player)
{
    SkillsState State => player.Get<SkillsState>();

    /// <summary>The album, for the sign-in.</summary>
    internal List<KnownSkill> All() =>
        [
            .. State.Met.Values.Select(skill => new KnownSkill(
                skill.skillId,
                skill.skillState,
                skill.buffState,
                skill.redSkillState,
                skill.state
            )),
        ];

    /// <summary>Enters a weapon that was held at this level.</summary>
    internal void Meet(int skill, int level)
    {
        if (Tables._skillCollectConfig.Rows.All(row => row.skillId != skill) || level is < 1 or > WeaponLevel.Red)
            return;
        if (!State.Met.TryGetValue(skill, out var met))
        {
            met = new Skill { skillId = skill };
            State.Met[skill] = met;
        }
        met.skillState = Math.Max(met.skillState, ClaimState.Done);
        if (level == WeaponLevel.Red)
            met.redSkillState = Math.Max(met.redSkillState, ClaimState.Done);
    }

    public ItemsReply GetSkillCollectRewarrd(int id, int type)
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
                Claim(ref skill.state, AlbumBonusState.Ready);
                break;
            default:
                throw new Refusal(ServerError.Unreadable);
        }
        if (skill is { skillState: ClaimState.Claimed, redSkillState: ClaimState.Claimed, state: AlbumBonusState.Open })
            skill.state = AlbumBonusState.Ready;
        return new(Bag.Gain(row.rewardItemId, row.rewardItemNum));
    }

    static void Claim(ref int state, int ready)
    {
        Require(state <= ready, ServerError.NothingToDo);
        Require(state == ready, ServerError.WrongState);
        state++;
    }
}
