using Engine;

namespace Game;

/// <summary>Small steps that all screens share.</summary>
public static class ScreenWords
{
    extension(Label label)
    {
        /// <summary>Shows a number in its short form. It makes no garbage, as counters change with every kill.</summary>
        public void ShowNumber(int number)
        {
            Span<char> text = stackalloc char[16];
            label.Write(text[..NumberText.Short(text, number)]);
        }

        /// <summary>Shows a text of the tables with its blanks filled in.</summary>
        public void ShowText(int textId, params ReadOnlySpan<object?> filling) =>
            label.Text = Texts.Format(textId, filling);
    }

    extension(Element element)
    {
        /// <summary>Lets the element swell and shrink without end, to draw the eye.</summary>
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
