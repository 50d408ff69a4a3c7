using System.Numerics;
using Engine;

namespace Game;

/// <summary>The kinds of text that rise from a target.</summary>
public enum MarkKind : byte
{
    Damage,
    Critical,
    Kill,
    Miss,
}

/// <summary>
/// One floating text, a row of <see cref="BattleMarks"/>. It grows and fades on game time and rises on real time.
/// </summary>
public struct ShowWave
{
    const float Grow = .2f,
        Hold = .3f,
        Fade = .3f;
    const float totalMoveTime = .5f,
        Rise = 80;

    /// <summary>What the text tells.</summary>
    public MarkKind Kind;
    public int Number;

    /// <summary>The colour of its letters.</summary>
    public Vector3 Colour;

    /// <summary>The colour class, 0 to 3.</summary>
    public int id;

    /// <summary>Where the target stood when the text began.</summary>
    public Vector3 targetPos;

    Vector2 stepVec3;
    float age,
        curMoveTime;

    /// <summary>True once it has faded out.</summary>
    public readonly bool IsOver => age >= Grow + Hold + Fade;

    /// <summary>Whether it has grown enough to be read.</summary>
    public readonly bool IsLegible => age >= Grow / 3;

    readonly float Faded => Math.Clamp((age - Grow - Hold) / Fade, 0, 1);

    /// <summary>Its opacity, from 1 down to 0.</summary>
    public readonly float Alpha => 1 - Faded;

    /// <summary>Its size as a share of the full one.</summary>
    public readonly float Scale => MathF.Sqrt(Math.Min(age / Grow, 1)) * (1 - .25f * Faded);

    /// <summary>How far it has risen, in canvas units.</summary>
    public readonly Vector2 Drift => stepVec3 * Math.Min(curMoveTime / totalMoveTime, 1);

    /// <summary>
    /// Begins the text. "percent" is the hit's damage factor, 1 for the hero's plain attack; it picks the colour class.
    /// </summary>
    public void ShowText(int number, float percent, Vector3 target)
    {
        Number = number;
        id = percent switch
        {
            <= 2 => 0,
            <= 4 => 1,
            <= 6 => 2,
            _ => 3,
        };
        targetPos = target;
        stepVec3 = new(LookDice.Between(-20, 19), Rise);
        age = 0;
        curMoveTime = 0;
    }

    /// <summary>Lets the text grow one frame older.</summary>
    public void Move(Clock clock)
    {
        age += clock.Delta;
        curMoveTime += clock.RealDelta;
    }

    /// <summary>Writes its letters and returns how many they are.</summary>
    public readonly int Write(Span<char> text)
    {
        if (Kind is MarkKind.Miss or MarkKind.Kill)
        {
            var word = Kind == MarkKind.Miss ? "Miss" : "x!";
            word.CopyTo(text);
            return word.Length;
        }
        var length = NumberText.Short(text, Number);
        if (Kind == MarkKind.Critical)
            text[length++] = '!';
        return length;
    }
}

/// <summary>The colours of one kind of floating text, by colour class.</summary>
public sealed class UIHintColorControl(params string[] colours)
{
    readonly Vector3[] hintColors = [.. colours.Select(Theatre.Instance.Book.Models.Colour)];

    /// <summary>Gives a text the colour of class <paramref name="id"/>, 0 to 3.</summary>
    public void SetColor(ref ShowWave hintText, int id) => hintText.Colour = hintColors[id];
}
