using Engine;

namespace Game;

/// <summary>Lights up at the pet whenever one of its passive skills works.</summary>
public sealed class PetFlash : Component
{
    const float Keep = 2; // seconds after the last time

    SceneObject? effectMode;
    Routine hiding;

    [NonSerialized]
    Action? hide;

    public static SceneObject Template =>
        BattleTemplates.Instance.Get("petflash", static flash => flash.Add(new Effect { Name = "petflash" }));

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
