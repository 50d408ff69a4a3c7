using System.Numerics;

namespace Engine;

/// <summary>
/// A text on a screen. Setting the same text again costs nothing, and <see cref="Write"/> changes it without
/// allocating.
/// </summary>
public class Label : Element
{
    [NonSerialized]
    readonly TextBlock block = new();
    TextStyle style = new();
    char[] letters = [];
    int length;
    int? textId;

    [NonSerialized]
    string? text;

    [NonSerialized]
    int version;

    [NonSerialized]
    (Vector2 Box, bool Valid) set;

    [NonSerialized]
    (float Width, Vector2 Size, bool Valid) measured;

    /// <summary>How the text looks.</summary>
    public TextStyle Style
    {
        get => style;
        set
        {
            if (style != value)
            {
                style = value;
                Changed();
            }
        }
    }

    /// <summary>The colour of its letters.</summary>
    public Tint Tint
    {
        get => style.Tint;
        set => Style = style with { Tint = value, Foot = null };
    }

    /// <summary>The size of its letters before any shrinking, in canvas units.</summary>
    public float FontSize
    {
        get => style.Size;
        set => Style = style with { Size = value };
    }

    /// <summary>How many letters are drawn at most, for text that appears as if typed.</summary>
    public int MostLetters { get; set; } = int.MaxValue;

    /// <summary>How many letters the text has, without its tags.</summary>
    public int LetterCount
    {
        get
        {
            Prepare();
            return block.Letters.Length;
        }
    }

    /// <summary>The font size after the text has shrunk to fit its box.</summary>
    public float ShownSize
    {
        get
        {
            Prepare();
            return block.Size;
        }
    }

    /// <summary>Whether the text is too long even after shrinking: it is cut, or reaches out of its box.</summary>
    public bool Overflows
    {
        get
        {
            Prepare();
            return block.IsCut
                || block.Width > RawSize.X + 2
                || (block.Lines > 1 && block.Lines * block.Size > RawSize.Y);
        }
    }

    /// <summary>What it says. A text that is set here does not follow the language.</summary>
    public string Text
    {
        get
        {
            Translate();
            return text ??= new(letters, 0, length);
        }
        set
        {
            textId = null;
            Write(value);
        }
    }

    /// <summary>The id of the text that it shows, which follows the language; 0 when it shows another.</summary>
    public int TextId
    {
        get => textId ?? 0;
        set
        {
            textId = value;
            version = Texts.Instance.Version;
            Write(Texts.Lookup(value));
        }
    }

    /// <summary>Changes the letters without making a string.</summary>
    public void Write(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(letters.AsSpan(0, length)))
            return;
        if (letters.Length < value.Length)
            letters = new char[Math.Max(value.Length, 16)];
        value.CopyTo(letters);
        length = value.Length;
        text = null;
        Changed();
    }

    void Changed()
    {
        set.Valid = false;
        measured.Valid = false;
        if (SizingAcross == Sizing.Fit || SizingAlong != Sizing.Fixed)
            Touch();
    }

    void Translate()
    {
        var texts = Texts.Instance;
        if (version == texts.Version)
            return;
        version = texts.Version;
        set.Valid = false;
        measured.Valid = false;
        if (textId is { } id)
            Write(texts.Source(id));
    }

    /// <summary>Looks its text up again and asks for a new layout.</summary>
    internal void LanguageChanged()
    {
        Translate();
        Touch();
    }

    void Prepare()
    {
        Translate();
        if (set.Valid && set.Box == RawSize)
            return;
        var canvas = Ui.Current.Canvas;
        block.Set(letters.AsSpan(0, length), style, canvas.Faces, canvas.Palette, RawSize.X, RawSize.Y);
        set = (RawSize, true);
    }

    protected override Vector2 Content(float width)
    {
        Translate();
        if (!style.Wrap)
            width = Endless;
        if (measured.Valid && measured.Width == width)
            return measured.Size;
        var canvas = Ui.Current.Canvas;
        block.Set(
            letters.AsSpan(0, length),
            style,
            canvas.Faces,
            canvas.Palette,
            width >= Endless ? float.MaxValue : width,
            float.MaxValue
        );
        set.Valid = false;
        // The outline needs room too, and a hair more keeps rounding from breaking the last word.
        var size = new Vector2(MathF.Ceiling(block.Width + style.OutlineWidth) + 1, MathF.Ceiling(block.Height));
        measured = (width, size, true);
        return size;
    }

    protected internal override void Draw(Canvas canvas)
    {
        base.Draw(canvas);
        if (length == 0)
            return;
        Prepare();
        canvas.Text(block, style, 0, 0, MostLetters);
    }
}
