namespace Protocol;

/// <summary>A weapon that is known to the album, in the reply to a sign-in.</summary>
/// <param name="skillState">The <see cref="ClaimState"/> of the reward for the weapon.</param>
/// <param name="buffState">Always 0.</param>
/// <param name="redSkillState">The <see cref="ClaimState"/> of the reward for its red form.</param>
/// <param name="state">The <see cref="AlbumBonusState"/> of the reward for both.</param>
public sealed record KnownSkill(int skillId, int skillState, int buffState, int redSkillState, int state);
