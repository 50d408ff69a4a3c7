using Engine;

namespace Game;

// A typewriter: letter by letter, in real time.
public sealed class UITextEffects : Component
{
    public int cdTime = 4; // sixtieths of a second for a letter

    [NonSerialized]
    bool ison;

    [NonSerialized]
    float time;

    [NonSerialized]
    Action? endCb;

    Label tex => (Label)Object;

    public void InitData() => (tex.Text, ison) = ("", false);

    public void StartEffect(string str, Action cb) =>
        (tex.Text, tex.MostLetters, time, endCb, ison) = (str, 0, 0, cb, true);

    protected override void Frame()
    {
        if (!ison)
            return;
        time += Clock.RealDelta;
        tex.MostLetters = (int)(time * 60 / cdTime);
        if (tex.MostLetters <= tex.LetterCount)
            return;
        ison = false;
        endCb?.Invoke();
    }

    public void ShowAllString() => (tex.MostLetters, ison) = (int.MaxValue, false);
}
