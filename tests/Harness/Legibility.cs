using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>
/// What a player could not read or press on the screen as it is now: cut, too small, broken, or under something else.
/// </summary>
sealed partial class Legibility
{
    // Below this size a small window blurs a text; and how many units two things may overlap unnoticed.
    const float Least = 19,
        Slack = 3;

    readonly List<Thing> things = [];
    readonly List<string> flaws = [];

    public static List<string> Flaws()
    {
        var screen = new Legibility();
        foreach (var thing in screen.things)
        {
            if (thing.Element is Label label)
                screen.Read(thing, label);
            if (thing.Element is ScrollView list)
                screen.Scroll(thing, list);
            screen.FindCut(thing);
        }
        screen.FindCovered();
        return screen.flaws;
    }

    void Add(string flaw, Thing thing, object detail) => flaws.Add($"{flaw}: {thing}, {detail}");

    void Read(Thing thing, Label label)
    {
        var block = Inside.Field<TextBlock>(label, "block");
        // What pops up is still small for a moment.
        var size = label.ShownSize * (thing.Scale > .9f ? thing.Scale : 1);
        if (size < Least)
            Add("too small", thing, $"{size:0.0}");
        // Whoever limits the shrinking wants the dots.
        var isMeant = block.IsCut && label.Style.Least > new TextStyle().Least;
        if (label.Overflows && !isMeant)
            Add(block.IsCut ? "ends in dots" : "too long", thing, $"{size:0.0}");
        else if (label.ShownSize < label.FontSize * .74f && size < 20)
            Add("squeezed", thing, $"{size:0.0} of {label.FontSize:0}");
        if (BadLine(label, block) is { } bad)
            Add("bad line", thing, bad);
        if (
            !thing.IsTurned
            && thing.Ground is { } ground
            && Area.Of(ground) is var plate
            && thing.Area.Middle.Y > plate.Min.Y
            && thing.Area.Middle.Y < plate.Max.Y
            && thing.Area.Beyond(plate) is { } beyond
        )
            Add("reaches out of its plate", thing, beyond);
    }

    // Lines that hold next to nothing, broken words, and letters that no font has.
    static string? BadLine(Label label, TextBlock block)
    {
        var lines = new List<string>();
        var y = float.NaN;
        foreach (var letter in block.Letters)
        {
            // A line that the text itself ends is not broken.
            if (letter.Char == '\n')
            {
                if (lines.Count > 0)
                    lines[^1] += ' ';
                continue;
            }
            if (letter.Char > ' ' && letter.Glyph.Id == 0)
                return $"no font has {letter.Char:X}";
            if (!(Math.Abs(y - letter.Y) <= 1))
                lines.Add("");
            y = letter.Y;
            lines[^1] += char.ConvertFromUtf32(letter.Char);
        }
        var isBroken = lines
            .Zip(lines.Skip(1))
            .Any(pair => pair is { First: [.., var before], Second: [var after, ..] } && IsOneWord(before, after));
        var isShort = lines.Count > 1 && !label.Text.Contains('\n') && lines[^1].Trim().Length < 3;
        return isBroken || isShort ? string.Join(" | ", lines) : null;
    }

    static bool IsOneWord(char before, char after) =>
        IsLatin(before) && IsLatin(after) || IsKatakana(before) && IsKatakana(after) || before is '(' or '「' or '（';

    static bool IsLatin(char one) => one < '\u2000' && char.IsLetterOrDigit(one);

    static bool IsKatakana(char one) => one is >= '\u30A0' and <= '\u30FF';

    // A list that moves by a few units only looks cut.
    void Scroll(Thing thing, ScrollView list)
    {
        if (list.Range.X is > .5f and < 30 && list.Horizontal || list.Range.Y is > .5f and < 30 && list.Vertical)
            Add("scrolls by next to nothing", thing, list.Range);
    }

    // Pictures may reach out of the screen; texts, buttons, rewards and red points may not.
    void FindCut(Thing thing)
    {
        var isPoint = thing.Kind is Kind.Ground or Kind.Picture && thing.IsSmall && !thing.IsTurned;
        if (
            thing.Kind is not (Kind.Text or Kind.Button)
            && !isPoint
            && thing.Element.GetInParents<UIAwardItem>() == null
        )
            return;
        var screen = thing.Element.GetInParents<UIPage>() != null ? abovePages : Area.Screen;
        if (Lost(thing, isPoint ? Area.Screen : screen) is { } lost)
            Add("cut", thing, lost);
    }

    // How much of it no scrolling brings into sight.
    static string? Lost(Thing thing, Area screen)
    {
        var area = thing.Area;
        foreach (var outer in Outer(thing.Element))
        {
            // A carousel's cards are moved by code.
            if (outer.Components.Any(script => script is LoopScrollView or UIChapterScroller))
                return null;
            if (!outer.Clips)
                continue;
            var window = Area.Of(outer);
            if (outer is ScrollView list)
                area = area.ScrolledTo(window.And(screen) is { Surface: > 1 } part ? part : window, list);
            if (area.Beyond(window) is { } lost)
                return $"{lost} of {ScreenReading.NameOf(outer)}";
        }
        return area.Beyond(screen) is { } off ? $"{off} of the screen" : null;
    }

    void FindCovered()
    {
        for (var i = 0; i < things.Count; i++)
            if (things[i] is { Kind: Kind.Text or Kind.Button or Kind.Picture, IsTurned: false } below)
                for (var k = i + 1; k < things.Count; k++)
                    if (Covers(things[k], below) && !IsHidden(i, k))
                        Add("covered", below, $"by {things[k]}");
    }

    static bool Covers(Thing above, Thing below)
    {
        if (below.Kind != Kind.Text && above.Kind is not (Kind.Text or Kind.Button))
            return false;
        var common = above.Seen.And(below.Seen).Size;
        if (common is not { X: > Slack, Y: > Slack } || above.IsTurned || above.IsLight)
            return false;
        // What belongs together, and what can be scrolled from under the other.
        if (below.Element.Holds(above.Element) || above.Element.Holds(below.Element) || above.List != below.List)
            return false;
        // Whoever leads or explains may stand on anything.
        if (above.IsInBubble || above.Element.GetInParents<ScreenCycle>() is ForceGuideTip or DailyBuffShowTip)
            return false;
        var share = common / Vector2.Min(above.Area.Size, below.Area.Size);
        var isWithin = share is { X: > .9f, Y: > .9f };
        return (below.Kind, above.Kind) switch
        {
            // Its own word, and a figure on a badge of its own.
            (Kind.Button, Kind.Text) when isWithin => false,
            (_, Kind.Text) when above.Ground is { } own && !own.Holds(below.Element) && Area.Of(own).IsSmall => false,
            // An amount stands on its icon, a word on its picture. One that runs into a picture from the side does not.
            (Kind.Picture, Kind.Text) => IsRunInto(below),
            (Kind.Text, Kind.Picture) => IsRunInto(above),
            (Kind.Picture, Kind.Button) => !isWithin && below.Area.Size.X <= 150,
            // Something else stands in its place.
            (_, Kind.Ground) => common.X * common.Y <= below.Area.Surface * .97f,
            _ => true,
        };

        bool IsRunInto(Thing picture) =>
            share is { X: >= .08f and <= .9f, Y: >= .5f }
            && picture.Area.Size.X <= 150
            && !((Picture)picture.Element).Sprite!.StartsWith("UI_");
    }

    // Whether something between the two hides the lower one anyhow.
    bool IsHidden(int lower, int upper)
    {
        var below = things[lower];
        return things
            .Take((lower + 1)..upper)
            .Any(one =>
                one.Kind is Kind.Ground or Kind.Button
                && one.Alpha > .7f
                && !below.Element.Holds(one.Element)
                && one.Area.And(below.Area).Surface > below.Area.Surface * .97f
            );
    }
}
