using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// The stick under the pointer. It appears where the pointer goes down and gives one direction, never a pace. The HUD
/// lends it its two pictures; keys and pad steer without them.
/// </summary>
public sealed class Joystick : SceneSingle<Joystick>
{
    /// <summary>The stick's base and its knob; null while no HUD is shown.</summary>
    public Element? center,
        knob;

    /// <summary>How far the knob may leave the middle, in widths of the base.</summary>
    public float range = 0.5f;

    /// <summary>True keeps the base where the pointer went down; false lets it follow the pointer.</summary>
    public bool fixedJoystick;

    /// <summary>Where the hero is steered: a vector of length 1, or zero.</summary>
    public Vector2 direction;

    const float Width = 170; // of the base, when there is no HUD to lend one

    bool isStoryIgnoreJoystick,
        isHeld;
    bool? wasWalking; // what the hero was last told; none when he must be told again
    Vector2 middle,
        tip;

    protected override FrameGroup Group => FrameGroup.Stick;

    protected override void Enabled()
    {
        Hear(Account.OnControlJoyStickAction, OnStoryEvent);
        isStoryIgnoreJoystick = false;
        Release();
    }

    public void OnStoryEvent(bool isEnter)
    {
        isStoryIgnoreJoystick = isEnter;
        TellAnew();
    }

    /// <summary>Somebody else has set the hero's clip: the next frame tells him again whether he walks.</summary>
    public void TellAnew() => wasWalking = null;

    protected override void Frame()
    {
        var ui = Ui.Find;
        // Noted also while the battle stands, so that a pull that began then counts from where it began.
        if (ui is { WentDown: true })
            middle = ui.Point;
        if (!GameState.IsPlaying || isStoryIgnoreJoystick)
        {
            Release();
            return;
        }
        if (ui != null)
            Read(ui);
        TellHero();
    }

    void Read(Ui ui)
    {
        // What the pointer went down on may have closed since.
        if (!isHeld && ui.IsDown && ui.Pressed is not { IsActive: true })
        {
            isHeld = true;
            ShowHide(true);
        }
        if (isHeld && ui.IsDown)
            Drag(ui.Point);
        else if (isHeld)
            Release();
        Place();
        if (!isHeld)
            direction = ui.Steering;
    }

    void Drag(Vector2 pos)
    {
        var way = pos - middle;
        var reach = (center?.Width ?? Width) * range;
        tip = way.Length() <= reach ? pos : middle + Vector2.Normalize(way) * reach;
        if (!fixedJoystick)
            middle += pos - tip;
        tip = fixedJoystick ? tip : pos;
        direction = tip == middle ? default : Vector2.Normalize(tip - middle);
    }

    void Release()
    {
        isHeld = false;
        direction = default;
        ShowHide(false);
    }

    public void ShowHide(bool state)
    {
        if (center != null)
            center.Shown = state;
        if (knob != null)
            knob.Shown = state;
    }

    void Place()
    {
        if (!isHeld || center == null || knob == null)
            return;
        center.Position = new(middle, 0);
        knob.Position = new(tip, 0);
    }

    // The hero plays his walk as soon as the stick is held, even before it points anywhere.
    void TellHero()
    {
        var isWalking = isHeld || direction != default;
        if (isWalking == wasWalking || Hero.IsDie)
            return;
        wasWalking = isWalking;
        Hero.CrossAnimation(isWalking ? Enums.AnimationClipType.Walk : Enums.AnimationClipType.Idle);
        if (isWalking)
            Hero.EndRecoveryHpByIdle();
        else
            Hero.StartRecoveryHpByIdle();
    }
}
