namespace Engine;

// A window onto models with a camera of their own. Whoever draws models fills its texture before the screen is drawn.
public class ModelView : Element, IDragged
{
    // Degrees of turn for each canvas unit of a drag.
    const float TurnSpeed = .3f;

    // The tree of models, standing apart from the battle.
    public SceneObject? Model { get; set; }
    public bool CanTurn { get; set; } = true;

    // 0 until something was drawn.
    [field: NonSerialized] public int Texture { get; set; }

    void IDragged.Drag(Pointer pointer)
    {
        if (CanTurn && Model.IsThere()) Model.Yaw -= pointer.Moved.X * TurnSpeed;
    }

    protected internal override void Draw(Canvas canvas)
    {
        base.Draw(canvas);
        if (Texture != 0) canvas.Texture(Texture, 0, 0, RawSize.X, RawSize.Y, Tint.White);
    }
}
