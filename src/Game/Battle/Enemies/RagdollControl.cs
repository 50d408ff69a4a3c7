/*
 * Moves a thrown body through flight, rest and sinking by one clock, curMoveTime, which starts
 * when the object is enabled. InitData must follow Enabled, which clears the speed and flight time
 * that it sets. Frame then picks the phase and at the end returns the object to its pool.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A body that is thrown off: it tumbles away from the hero, falls, lies for a while and sinks into the ground.
/// </summary>
public sealed class RagdollControl : Component
{
    public Vector2 flySpeedClamp = new(10, 20),
        vertialPosClamp = new(20, 30);
    /// <summary>
    /// All but downSpeed are seconds, the last two counted from enabling. dieTime must exceed
    /// hideTime, as Sink divides by their difference.
    /// </summary>
    public float moveTime = 1,
        hideTime = 5,
        downSpeed = 10,
        dieTime = 7;
    public float rotationXSpeedMax = 90,
        rotationXSpeedMin = 270,
        rotationYSpeedMin = 360,
        rotationYSpeedMax;

    float interalMoveTime,
        curMoveTime,
        gravity = 10,
        randomSpeedX,
        randomSpeedY;
    Vector3 speedVec;

    protected override void Enabled()
    {
        curMoveTime = 0;
        interalMoveTime = 0;
        speedVec = default;
        if (Get<Figure>() is { } figure)
            figure.Dissolve = 0;
    }

    /// <summary>Throws it away from the hero; 1 is the full strength.</summary>
    public void InitData(float percent)
    {
        interalMoveTime = moveTime * percent;
        var aim = Object.Position + Vector3.UnitY * (LookDice.Between(vertialPosClamp.X, vertialPosClamp.Y) * percent);
        speedVec = Vector3.Normalize(aim - HeroPlace) * (LookDice.Between(flySpeedClamp.X, flySpeedClamp.Y) * percent);
        // Brings it back to its starting height when the flight time ends: a rise of 10 over 1
        // second gives 20. The percent must be above 0, or this divides by zero.
        gravity = speedVec.Y / interalMoveTime * 2;
        randomSpeedX = LookDice.Between(rotationXSpeedMin, rotationXSpeedMax);
        randomSpeedY = LookDice.Between(rotationYSpeedMin, rotationYSpeedMax);
    }

    protected override void Frame()
    {
        var seconds = Clock.Delta;
        curMoveTime += seconds;
        var at = Object.Position;
        var isMoved = curMoveTime >= interalMoveTime;
        var isHide = curMoveTime >= hideTime;
        if (curMoveTime >= dieTime)
            Pool.RecycleObject(Object);
        else if (isHide)
            Sink(at, seconds);
        else if (!isMoved || at.Y > 0)
            Fly(at, seconds);
    }

    void Sink(Vector3 at, float seconds)
    {
        Object.Position = at - Vector3.UnitY * (downSpeed * seconds);
        // Runs from 0 to 1: with 5 and 7 seconds, it is 0.5 at 6.
        if (Get<Figure>() is { } figure)
            figure.Dissolve = (curMoveTime - hideTime) / (dieTime - hideTime);
    }

    // It goes on falling after its flight time, until it lies on the ground.
    void Fly(Vector3 at, float seconds)
    {
        speedVec.Y -= gravity * seconds;
        at += speedVec * seconds;
        Object.Position = at with { Y = MathF.Max(at.Y, 0) };
        Object.Rotation *= Quaternion.CreateFromYawPitchRoll(
            float.DegreesToRadians(randomSpeedY * seconds),
            float.DegreesToRadians(randomSpeedX * seconds),
            0
        );
    }
}
