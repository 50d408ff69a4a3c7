namespace Engine;

/// <summary>
/// A component that is seen while its object is active: in the battle, or in the model view that it stands under.
/// </summary>
public abstract class ShownComponent : Component, IShown
{
    [NonSerialized]
    Showcase? showcase;

    /// <summary>The models, effects and lands that it can show.</summary>
    protected static LookBook Book => Theatre.Instance.Book;

    protected override void Enabled()
    {
        showcase = Object.GetInParents<Showcase>();
        if (showcase != null)
            showcase.Enter(this);
        else
            Theatre.Instance.Enter(this);
    }

    protected override void Disabled()
    {
        if (showcase != null)
            showcase.Leave(this);
        else
            Theatre.Instance.Leave(this);
    }

    public abstract void Show(Stage stage);
}
