/*
 * Accepts the battle's camera calls without moving anything; SetCameraSize answers 1 for every id.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The eye of the battle.
public sealed class CameraFollow : SceneSingle<CameraFollow>
{
    public void InitData(int chapterId, Enums.StageType type) { }
    public float SetCameraSize(int id) => 1;
    public void MoveToBossAround(Vector3 point, float moveT) { }
    public void MoveToPlayerUp(float moveT) { }
}
