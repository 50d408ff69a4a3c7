using System.Numerics;
using Engine;

namespace Game;

// A drag across a ModelPicture turns what stands in it.
public sealed class UIModeHandle : Component, IDragged
{
    public float starAngle_y, rotateSpeed = .3f;     // degrees; degrees for each unit of the drag

    [NonSerialized] float angle;

    SceneObject mode => ((ModelPicture)Object).Stage;

    protected override void Created() => ((Element)Object).ReceivesRays = true;
    protected override void Enabled() => Turn(starAngle_y);

    void Turn(float to) => mode.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(angle = to));

    void IDragged.Drag(Pointer pointer) => Turn(angle - rotateSpeed * pointer.Moved.X);
}
