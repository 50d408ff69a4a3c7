using Engine;

namespace Game;

/// <summary>Asks for a list without which a screen has nothing to show.</summary>
public static class Asking
{
    const float RetrySeconds = 2;

    /// <summary>Asks once, and then again for as long as the sign that the screen waits is shown.</summary>
    public static IEnumerator<Wait> While(Element waitGo, Func<WebRequest> ask)
    {
        do
        {
            var request = ask();
            yield return Wait.Until(() => !request.IsRunning);
            yield return Wait.Real(RetrySeconds);
        } while (waitGo.Shown);
    }
}
