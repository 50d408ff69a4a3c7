using Engine;
using Protocol;

namespace Game;

/// <summary>The reward of one track on a level of the pass.</summary>
public sealed class ShowLevelItem : Component
{
    /// <summary>The reward's cell.</summary>
    public UIAwardItem item;

    /// <summary>The marks for claimed, for ready to be claimed, and for a track that is not bought.</summary>
    public Element getGo,
        finishGo,
        lockedGo;

    /// <summary>Dims the reward until its level is reached, and shows its marks.</summary>
    /// <param name="state">A <see cref="ClaimState"/>.</param>
    public void Show(bool isReached, int state, bool isOwned)
    {
        item.SetDimmed(!isReached);
        getGo.Shown = state == ClaimState.Claimed;
        finishGo.Shown = state == ClaimState.Done;
        lockedGo.Shown = !isOwned;
    }
}
