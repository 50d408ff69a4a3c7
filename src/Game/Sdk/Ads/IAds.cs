using Engine;

namespace Game;

/// <summary>The service that plays rewarded videos on a phone.</summary>
public interface IAds
{
    /// <summary>
    /// Plays an ad. Exactly one of two answers follows: closed when it was watched to its end, else failed.
    /// </summary>
    void ShowAd(string adAlias, Action onAdShowed, Action onAdClosed, Action<string> onAdFailed);
}

/// <summary>A sheet with a countdown takes the place of a video.</summary>
public sealed class LocalAds : IAds
{
    public void ShowAd(string adAlias, Action onAdShowed, Action onAdClosed, Action<string> onAdFailed) =>
        World.Current.Post(() =>
        {
            onAdShowed();
            // The sheet comes a frame later, so that the game has heard of the ad before it stands still.
            World.Current.Post(() =>
                SystemSheets.Instance.Ask(
                    SheetKind.Ad,
                    adAlias,
                    answer =>
                    {
                        if (answer == SheetAnswer.Done)
                            onAdClosed();
                        else
                            onAdFailed(answer.ToString());
                    }
                )
            );
        });
}
