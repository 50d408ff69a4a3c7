using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves an element along a path, without end, for as long as it is shown.</summary>
public sealed class UIMoveTween : Component
{
    /// <summary>Whether the path is straight between its points or a smooth curve through them.</summary>
    public enum PathType
    {
        Linear,
        CatmullRom,
    }

    /// <summary>Whether the element jumps back to the start or travels back.</summary>
    public enum LoopType
    {
        Restart,
        Yoyo,
    }

    /// <summary>Anchored positions. The element begins at the first.</summary>
    public List<Vector3> posList = [];

    /// <summary>What moves; this component's own element if it is not set.</summary>
    [NonSerialized]
    public Element? target;

    /// <summary>Seconds of real time for one way.</summary>
    public float moveTime = 10;

    public PathType p_Type;
    public LoopType l_Type = LoopType.Yoyo;

    [NonSerialized]
    Tween m_Sequence;

    protected override void Enabled()
    {
        if (posList is not [var start, .. var through])
            return;
        var moved = target ?? (Element)Object;
        var path = new TweenPath();
        path.Take([.. through], smooth: p_Type == PathType.CatmullRom);
        path.Start(start);
        Place(0);
        var way = Tween.Number(0, 1, moveTime, Place).On(Object).Real();
        m_Sequence = l_Type == LoopType.Yoyo ? way.Yoyo() : way.Loop();

        void Place(float share) => moved.AnchoredPosition = path.At(share).AsVector2();
    }

    protected override void Disabled() => m_Sequence.Kill();
}
