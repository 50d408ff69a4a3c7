using System.Numerics;
using Engine;

namespace Game;

/// <summary>A plain follower, for companions that do not fight.</summary>
public sealed class PetFollow : Component
{
    /// <summary>Its speed in units a second; it takes over the hero's.</summary>
    public float speed = 20;

    /// <summary>How high it flies, in units.</summary>
    public float height = 2;

    /// <summary>How far behind the hero it stays, in units.</summary>
    public float distance = 4;

    /// <summary>How far the hero may get before it sets off again, in units.</summary>
    public float maxDistance = 10;

    /// <summary>How fast it turns, in radians a second.</summary>
    public float rotationSpeed = 90;

    SceneObject? targetTrans;
    bool isMove = true;

    public void InitPetData(SceneObject target)
    {
        targetTrans = target;
        isMove = true;
        Object.Rotation = target.Rotation;
        Object.Position = target.Position + new Vector3(distance, height, 0);
        Get<PetFlash>()?.HideEffect();
    }

    public void CreateEffect(SceneObject? template) => Get<PetFlash>()?.CreateEffect(template);

    /// <summary>The point in the air, so far from the hero, on the line between him and his follower.</summary>
    internal static Vector3 Behind(Vector3 hero, Vector3 follower, float distance, float height)
    {
        var place = hero - Vector3.Normalize(hero - follower).Flat() * distance;
        return place with { Y = height };
    }

    /// <summary>Turns a follower towards a place, by at most so many radians.</summary>
    internal static void TurnTo(SceneObject follower, Vector3 place, float radians) =>
        follower.LookAt(
            follower.Position
                + follower.Forward.TurnedTowards(place - follower.Position, float.RadiansToDegrees(radians))
        );

    protected override void Late()
    {
        if (!targetTrans.IsThere() || !GameState.IsPlaying || Clock.Delta == 0)
            return;
        var place = Behind(targetTrans.Position, Object.Position, distance, height);
        if (!isMove)
            isMove = Vector3.Distance(Object.Position, place) > maxDistance - distance;
        else
        {
            speed = Hero.m_Struct.GetMoveSpeed();
            TurnTo(Object, place, rotationSpeed * Clock.Delta);
            Object.Position = Object.Position.StepTo(place, speed * Clock.Delta);
            isMove = Vector3.Distance(Object.Position, place) > 1;
        }
    }
}
