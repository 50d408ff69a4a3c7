using Engine;
using Tables;

namespace Game;

/// <summary>Small steps that all screens share.</summary>
public static class ScreenWords
{
    /// <summary>A table's award as an item that a cell can show.</summary>
    public static PropItem Prop(this AwardClassInfo award) => new() { itemId = award.itemId, number = award.number };

    /// <summary>A table's awards as items that cells can show. They are copies, and may be changed.</summary>
    public static List<PropItem> Props(this IEnumerable<AwardClassInfo> awards) => [.. awards.Select(Prop)];

    /// <summary>
    /// The toast for something that is still locked: which stage to pass first. It takes an <see cref="OpenFrom"/>
    /// stage.
    /// </summary>
    public static string PassFirst(int opensAt)
    {
        var before = Config._stageConfig.GetInfo(opensAt - 1)!;
        return Texts.Format(Words.PassFirst, $"{before.chapterId}-{before.unitId}");
    }

    extension(Label label)
    {
        /// <summary>
        /// Shows a number in its short form. It makes no garbage, as counters change with every kill.
        /// </summary>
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
