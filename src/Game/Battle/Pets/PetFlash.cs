using Engine;

namespace Game;

// Lights up at the pet whenever one of its quiet skills comes true.
public sealed class PetFlash : Component
{
    const float Keep = 2; // after the last of them

    SceneObject? effectMode;
    Routine hiding;

    [NonSerialized]
    Action? hide;

    public void CreateEffect(SceneObject? template)
    {
        if (template == null)
            return;
        hiding.Stop();
        if (effectMode == null)
        {
            effectMode = template.Clone(Object);
            effectMode.LocalPosition = default;
        }
        effectMode.Show();
        hiding = After(Keep, hide ??= HideEffect);
    }

    public void HideEffect() => effectMode?.Hide();
}
