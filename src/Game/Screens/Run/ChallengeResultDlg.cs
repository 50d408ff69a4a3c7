namespace Game;

// The end of a challenge. It pays nothing: its reward waits in the boxes of the challenge page.
public sealed class ChallengeResultDlg : RunEndDlg
{
    protected override void GoHome() => PauseDlg.GoHome();
}
