using Engine;

namespace Game;

/// <summary>
/// Lets the hero rise one level at a time, each when the experience bar has had time to fill.
/// The wait runs on the bar's owner and ends when that is hidden.
/// </summary>
public sealed class LevelUpPace(Component owner, Action<int>? onLevel = null)
{
    /// <summary>How long the bar takes to run to a new share.</summary>
    public const float FillSeconds = 0.3f;

    bool isLevelUp;

    /// <summary>Takes a new share of the level; false while the bar is still running up to the last full one.</summary>
    /// <param name="addExperience">Is called with 0 after a level-up, so that what was left over shows.</param>
    public bool Fill(float share, Action<int> addExperience)
    {
        if (isLevelUp)
            return false;
        isLevelUp = share >= 1;
        if (isLevelUp)
            RiseWhenFull(addExperience);
        return true;
    }

    void RiseWhenFull(Action<int> addExperience) =>
        owner.After(
            FillSeconds,
            () =>
            {
                Hero.IsLevelUp(onLevel);
                isLevelUp = false;
                addExperience(0);
            }
        );
}
