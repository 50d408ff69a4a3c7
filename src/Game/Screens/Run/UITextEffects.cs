using Engine;

namespace Game;

/// <summary>A typewriter: letter by letter, in real time.</summary>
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

    /// <summary>Empties the label and stops typing.</summary>
    public void InitData()
    {
        tex.Text = "";
        ison = false;
    }

    /// <summary>Types a text, and calls back after its last letter.</summary>
    public void StartEffect(string str, Action cb)
    {
        tex.Text = str;
        tex.MostLetters = 0;
        time = 0;
        endCb = cb;
        ison = true;
    }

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

    /// <summary>Shows the whole text at once, without calling back.</summary>
    public void ShowAllString()
    {
        tex.MostLetters = int.MaxValue;
        ison = false;
    }
}
