namespace Game;

/// <summary>The end of a challenge. It pays nothing: its reward waits in the boxes of the challenge page.</summary>
public sealed class ChallengeResultDlg : RunEndDlg
{
    protected override void GoHome() => Entrance.GoHome();
}
