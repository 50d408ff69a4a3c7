using System.Numerics;

namespace Game;

/// <summary>How everything that is picked up flies to the hero: faster and faster, until it is there.</summary>
public struct Homing
{
    public const float flySpeed_start = 30,
        flySpeed_max = 50,
        acceleration = 20;

    public float realSpeed;

    /// <summary>Resets the speed for a new flight.</summary>
    public void Begin() => realSpeed = flySpeed_start;

    /// <summary>Moves a place one frame's way towards the hero. True on arrival.</summary>
    public bool Fly(ref Vector3 place, Vector3 hero, float seconds)
    {
        var way = hero - place;
        var far = way.Length();
        var step = realSpeed * seconds;
        place = far <= step ? hero : place + way * (step / far);
        realSpeed = MathF.Min(realSpeed + acceleration * seconds, flySpeed_max);
        return far - step <= flySpeed_max * seconds;
    }
}
