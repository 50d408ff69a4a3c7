namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetHeroSkinData"/>.</summary>
/// <param name="heroList">The heroes that the player has or has a skin of, by their ids.</param>
/// <param name="heroPart">How many pieces of heroes and skins there are, by their item ids.</param>
/// <param name="userHero">The hero who fights; 0 for none.</param>
/// <param name="heroCoin">The balance of hero coins.</param>
public sealed record GetHeroSkinDataReply(
    Dictionary<int, HeroState> heroList,
    Dictionary<int, int> heroPart,
    int userHero,
    int heroCoin
);

/// <summary>How far the player is with one hero.</summary>
/// <param name="grade">His grade; 0 while he is locked.</param>
/// <param name="lv">His level, from 1.</param>
/// <param name="unlock">1 once the player has him.</param>
/// <param name="skinList">His skins that are owned, with commas between them.</param>
/// <param name="skin">The skin that he wears.</param>
public sealed record HeroState(int heroId, int grade, int lv, int unlock, string skinList, int skin);
