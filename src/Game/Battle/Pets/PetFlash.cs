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

    /// <summary>The effect that lights a pet up.</summary>
    public static SceneObject Template =>
        BattleTemplates.Instance.Get("petflash", static flash => flash.Add(new Effect { Name = "petflash" }));

    /// <summary>Shows the effect for two seconds from now. The first template that is given stays in use.</summary>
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

    /// <summary>Hides the effect at once.</summary>
    public void HideEffect() => effectMode?.Hide();
}
