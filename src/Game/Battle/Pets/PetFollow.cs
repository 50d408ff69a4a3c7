using System.Numerics;
using Engine;

namespace Game;

/// <summary>A plain follower, for companions that do not fight.</summary>
public sealed class PetFollow : Component
{
    public float speed = 20,
        height = 2,
        distance = 4,
        maxDistance = 10,
        rotationSpeed = 90; // radians a second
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
