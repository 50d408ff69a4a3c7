using System.Numerics;
using Engine;
using Game;

namespace Tests;

// What there is to see, with its place on the screen.
sealed partial class Legibility
{
    enum Kind
    {
        Ground,
        Picture,
        Text,
        Button,
        List,
    }

    // What the bars of the main window leave of its pages.
    readonly Area abovePages = Area.Screen;

    Legibility()
    {
        Ui.Current.Arrange();
        var shown = new List<(Element Element, float Alpha)>();
        Collect(Ui.Current.Root, 1);
        // What lies under a veil or another page is not looked at.
        var veil = shown.FindLastIndex(one =>
            one is { Alpha: > .2f, Element: { Skin: not null } or Picture { Sprite: not null } }
            && Area.Of(one.Element).And(Area.Screen).Surface > Area.Screen.Surface * .93f
        );
        foreach (var (element, alpha) in shown.Skip(veil + 1))
            if (alpha >= .3f && Thing.Of(element, alpha) is { Scale: >= .3f } thing)
                things.Add(thing);
        foreach (var bar in things.Where(thing => thing.Element.Get<UIMenuBar>() != null))
            abovePages = abovePages with { Min = abovePages.Min with { Y = bar.Area.Max.Y } };

        void Collect(SceneObject thing, float alpha)
        {
            if (!thing.IsActive || thing.Get<UIDynamicEffectMgr>() != null)
                return;
            if (thing is Element element)
            {
                alpha *= element.Alpha;
                if (alpha <= .02f)
                    return;
                shown.Add((element, alpha));
            }
            foreach (var child in thing.Children)
                Collect(child, alpha);
        }
    }

    static IEnumerable<Element> Outer(Element element)
    {
        for (var outer = element.Outer; outer != null; outer = outer.Outer)
            yield return outer;
    }

    sealed record Thing(Element Element, Kind Kind, Area Area, float Alpha)
    {
        public float Scale { get; } =
            Outer(Element).Aggregate(Element.LocalScale.X, (scale, at) => scale * at.LocalScale.X);

        public bool IsTurned { get; } = Outer(Element).Prepend(Element).Any(at => Math.Abs(at.LocalRotation.Z) > .02f);

        public bool IsInBubble { get; } =
            Outer(Element).Prepend(Element).Any(at => at.Skin?.Text.StartsWith("bubble") == true);

        public Element? List { get; } = Outer(Element).FirstOrDefault(at => at is ScrollView);

        /// <summary>The part that no list cuts off just now.</summary>
        public Area Seen { get; } =
            Outer(Element).Where(at => at.Clips).Aggregate(Area.And(Area.Screen), (area, at) => area.And(Area.Of(at)));

        /// <summary>The nearest plate on which it stands; none for what a list cuts.</summary>
        public Element? Ground { get; } =
            Outer(Element).FirstOrDefault(at => at.Clips || at.Skin != null) is { Clips: false } ground ? ground : null;

        public bool IsSmall => Area.IsSmall;

        // Light and rings hide nothing.
        public bool IsLight => Element.Skin?.Text.Split(' ')[0] is "glow" or "rays" or "line" or "halo";

        public static Thing? Of(Element element, float alpha)
        {
            if (element is Label label)
                return Ink(label) is { } ink ? new(element, Kind.Text, ink, alpha) : null;
            var area = Area.Of(element);
            Kind? kind = element switch
            {
                Button { Skin: not null } => Kind.Button,
                Picture { Sprite.Length: > 0 } when area.Surface > 300 => Kind.Picture,
                { Skin: not null } => Kind.Ground,
                ScrollView => Kind.List,
                _ => null,
            };
            return kind is { } known ? new(element, known, area, alpha) : null;
        }

        // The letters themselves, from the head of the first line to the foot of the last.
        static Area? Ink(Label label)
        {
            if (string.IsNullOrWhiteSpace(label.Text) || label.ShownSize <= 0)
                return null;
            var block = Inside.Field<TextBlock>(label, "block");
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var letter in block.Letters)
            {
                if (letter.Char is ' ' or '\n')
                    continue;
                min = Vector2.Min(min, new(letter.X, -letter.Y));
                max = Vector2.Max(max, new(letter.X + letter.Glyph.Advance * block.Size, block.Size * .7f - letter.Y));
            }
            var corner = new Vector2(label.Box.Min.X, label.Box.Max.Y);
            return min.X < max.X ? Area.Of(label, corner + min, corner + max) : null;
        }

        public override string ToString()
        {
            var words = Element switch
            {
                Label label => label.Text,
                Picture picture => picture.Sprite,
                Button => string.Join(' ', ScreenReading.Visible(Element).OfType<Label>().Select(label => label.Text)),
                _ => Element.Skin?.Text,
            };
            return $"{Kind} {ScreenReading.NameOf(Element)} \"{words?.Replace('\n', ' ')}\"";
        }
    }

    /// <summary>A rectangle on the screen, y up.</summary>
    readonly record struct Area(Vector2 Min, Vector2 Max)
    {
        public static readonly Area Screen = new(new(-Ui.Width / 2, -Ui.Height / 2), new(Ui.Width / 2, Ui.Height / 2));

        public Vector2 Size => Max - Min;
        public Vector2 Middle => (Min + Max) / 2;
        public float Surface => Math.Max(Size.X, 0) * Math.Max(Size.Y, 0);

        /// <summary>Whether it is no larger than a red point or a badge.</summary>
        public bool IsSmall => Size is { X: < 60, Y: < 60 };

        public Area And(Area other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

        public static Area Of(Element element) => Of(element, element.Box.Min, element.Box.Max);

        public static Area Of(Element element, Vector2 min, Vector2 max)
        {
            Vector2[] corners = [.. new[] { min, max, new(min.X, max.Y), new(max.X, min.Y) }.Select(element.ToScreen)];
            return new(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        }

        /// <summary>
        /// Where it comes when its list is scrolled so that it stands as near the middle as it can. Of what is longer than
        /// the list, the part that shows then.
        /// </summary>
        public Area ScrolledTo(Area sight, ScrollView list)
        {
            var (first, last) = (list.Offset, list.Offset - list.Range);
            var way = Vector2.Clamp(sight.Middle - Middle, new(last.X, -first.Y), new(first.X, -last.Y));
            var moved = new Area(Min + way, Max + way);
            if (list.Horizontal && list.Range.X > 0 && Size.X > sight.Size.X)
                moved = new(moved.Min with { X = sight.Min.X }, moved.Max with { X = sight.Max.X });
            if (list.Vertical && list.Range.Y > 0 && Size.Y > sight.Size.Y)
                moved = new(moved.Min with { Y = sight.Min.Y }, moved.Max with { Y = sight.Max.Y });
            return moved;
        }

        /// <summary>How far it reaches out of another; null when it does not.</summary>
        public string? Beyond(Area other)
        {
            var (low, high) = (other.Min - Min, Max - other.Max);
            return Math.Max(Math.Max(low.X, high.X), Math.Max(low.Y, high.Y)) > Slack
                ? $"left {Math.Max(low.X, 0):0} right {Math.Max(high.X, 0):0} foot {Math.Max(low.Y, 0):0} head {Math.Max(high.Y, 0):0}"
                : null;
        }
    }
}
