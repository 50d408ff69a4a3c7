using Engine;

namespace Game;

// Small steps that all screens share.
public static class ScreenWords
{
    extension(Label label)
    {
        // In the short form, without garbage: counters change with every kill.
        public void ShowNumber(int number)
        {
            Span<char> text = stackalloc char[16];
            label.Write(text[..NumberText.Short(text, number)]);
        }

        // A text of the tables with its blanks filled in.
        public void ShowText(int textId, params ReadOnlySpan<object?> filling) =>
            label.Text = Texts.Format(textId, filling);
    }

    extension(Element element)
    {
        // Swells and shrinks without end: "this one goes with it".
        public Tween Beckon()
        {
            element.Zoom = 1;
            return Tween
                .Sequence()
                .On(element)
                .Real()
                .Loop()
                .Append(Tween.Scale(element, 1.1f, .1f))
                .Append(Tween.Scale(element, 1, .1f))
                .Append(Tween.Scale(element, .9f, .1f))
                .Append(Tween.Scale(element, 1, .1f));
        }
    }
}
