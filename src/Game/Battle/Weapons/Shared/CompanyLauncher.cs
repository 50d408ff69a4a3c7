using Engine;

namespace Game;

/// <summary>Bodies that keep the hero company: they grow, stay a while, shrink away and come again.</summary>
public abstract class CompanyLauncher : AbstractLauncher
{
    /// <summary>The usual distance of the bodies from the hero, in units.</summary>
    protected const float Length = 10;
    const float GrowTime = 0.5f;

    /// <summary>The distance of the bodies from the hero, before the weapon's size.</summary>
    public float guardLength = Length;

    /// <summary>The name of the sound with which the bodies appear.</summary>
    protected string m_clip = "";

    /// <summary>The child of the hero under which the bodies hang.</summary>
    protected SceneObject m_rootTf = null!;
    double timer; // when they next appear

    [NonSerialized]
    Action? hide;

    public override void InitData()
    {
        m_rootTf ??= new SceneObject("company", Hero.Object);
        LevelUp();
    }

    // A new level brings them at once, even in the middle of their rest, and for their full time.
    public override void LevelUp()
    {
        StopRoutines();
        OnRefresh();
        timer = Clock.GameTime;
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying || timer > Clock.GameTime)
            return;
        Size(info.size);
        Play(m_clip);
        After(info.duration, hide ??= () => Size(0));
        timer = Clock.GameTime + info.cd + info.duration;
    }

    protected abstract void Size(float size);

    /// <summary>Lets a body grow or shrink to a size, in half a second.</summary>
    protected static void Grow(SceneObject body, float size) => Tween.Scale(body, size, GrowTime).Ease(Ease.InOutCubic);
}
