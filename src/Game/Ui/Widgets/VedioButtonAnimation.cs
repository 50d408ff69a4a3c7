/*
 * While enabled, a coroutine waits beforeTime and then plays a zoom-and-wobble sequence on its own
 * element, round after round, until Disabled clears the flag that the loop tests.
 */
using Engine;

namespace Game;

/// <summary>Shakes itself now and then, for buttons that should not be overlooked.</summary>
public sealed class VedioButtonAnimation : Component
{
    const float Length = 3;

    public float beforeTime = 1.5f;

    [NonSerialized]
    bool isStartTween;

    protected override void Enabled()
    {
        isStartTween = true;
        Start(Play());
    }

    protected override void Disabled()
    {
        isStartTween = false;
        var button = (Element)Object;
        Tween.KillAll(button);
        // A tween killed halfway leaves the element enlarged or tilted, so both values are put
        // back by hand.
        button.Zoom = 1;
        button.Turn = 0;
    }

    IEnumerator<Wait> Play()
    {
        var rect = (Element)Object;
        yield return Wait.Real(beforeTime);
        while (isStartTween)
        {
            var shake = Tween
                .Sequence()
                .On(rect)
                .Real()
                .Append(Tween.Scale(rect, 1, .5f))
                .Append(Tween.Scale(rect, 1.3f, .2f))
                .Append(Tween.Turn(rect, 5, .05f));
            for (var i = 0; i < 5; i++)
                shake.Append(Tween.Turn(rect, i % 2 == 0 ? -5 : 5, .1f));
            shake.Append(Tween.Turn(rect, 0, .05f)).Append(Tween.Scale(rect, 1, .2f));
            // The sequence takes 0.75 + 0.5 + 0.25 = 1.5 s, so each round of 3 s ends with 1.5 s
            // of rest.
            yield return Wait.Real(Length);
        }
    }
}
