using Engine;

namespace Game;

public interface IAds
{
    // Exactly one of closed (watched to the end) and failed follows.
    void ShowAd(string adAlias, Action onAdShowed, Action onAdClosed, Action<string> onAdFailed);
}

// A sheet with a countdown takes the place of a video.
public sealed class LocalAds : IAds
{
    public void ShowAd(string adAlias, Action onAdShowed, Action onAdClosed, Action<string> onAdFailed) =>
        World.Current.Post(() =>
        {
            onAdShowed();
            // A frame later, so that the game has heard of it before it stands still.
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
