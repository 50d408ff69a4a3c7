using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>One of the day's two rules. A new one rolls in like the reel of a slot machine.</summary>
public sealed class UIDailyBuffItem : Component
{
    const float Window = 70;

    public Picture iconImage,
        iconImage_2,
        loadImage;
    public Element windowGo;
    public Label desText;
    public float speed = 1000; // units a second

    [NonSerialized]
    int m_BuffId,
        times = 30; // icons still to pass

    [NonSerialized]
    bool isMoveTween;

    [NonSerialized]
    Tween m_Sequence,
        ScaleSq;

    static string IconOf(int id) => Config._itemConfig.IconOf(id);

    string AnyIcon() =>
        IconOf(
            (m_BuffId >= Item.FirstDebuff ? Item.FirstDebuff : Item.FirstBuff) + LookDice.Between(0, Item.BuffKinds - 1)
        );

    /// <summary>Shows a rule, at once or rolling in. A later place, counted from 0, rolls longer.</summary>
    public void InitData(int id, int index, bool isTween)
    {
        m_BuffId = id;
        isMoveTween = isTween;
        times = index * 2 + 20;
        loadImage.Sprite = Config._itemConfig.GetInfo(id)?.loadSpName ?? "";
        desText.TextId = Config._entryConfig.GetInfo(id)?.desId ?? 0;
        iconImage_2.Sprite = AnyIcon();
        m_Sequence.Kill();
        ScaleSq.Kill();
        iconImage.Zoom = 1;
        ((Element)Object).Turn = 0;
        Rest();
    }

    void Rest()
    {
        windowGo.Clips = isMoveTween;
        iconImage_2.Shown = isMoveTween;
        desText.Shown = !isMoveTween;
        iconImage.Sprite = IconOf(m_BuffId);
        iconImage.Nudge = default;
        iconImage_2.Nudge = new Vector2(0, -Window);
    }

    protected override void Frame()
    {
        if (!isMoveTween)
            return;
        Roll(iconImage);
        Roll(iconImage_2);
        if (times > 0)
            return;
        isMoveTween = false;
        Rest();
        ScaleSq = Tween
            .Sequence()
            .On(iconImage)
            .Append(Tween.Scale(iconImage, 1.5f, .2f))
            .Append(Tween.Scale(iconImage, 1, .1f));
        m_Sequence = Tween.Sequence().On(Object).Wait(.2f);
        for (var i = 0; i < 3; i++)
            foreach (var angle in (ReadOnlySpan<float>)[10, 0, -10, 0])
                m_Sequence = m_Sequence.Append(Tween.Turn((Element)Object, angle, .025f));
    }

    void Roll(Picture icon)
    {
        icon.Nudge += new Vector2(0, speed * Clock.Delta);
        if (icon.Nudge.Y < Window)
            return;
        icon.Nudge = new Vector2(0, -Window);
        icon.Sprite = AnyIcon();
        times--;
    }

    public void Btn_OnShowClick()
    {
        var entry = Config._entryConfig.GetInfo(m_BuffId);
        if (entry != null)
            Screens.ShowTip(
                UITipId.ShowDescribe,
                Params.Factory.Create(new UIMgr.DescribeClass((Element)Object, Texts.Lookup(entry.desId)))
            );
    }
}
