using Engine;
using Tables;

namespace Game;

// A pet's model and its clips.
public sealed class PetSkinMode : Component
{
    const float Fade = 0.1f;

    static readonly string[] clipList = Enum.GetNames<Enums.AnimationClipType>();

    [field: NonSerialized]
    public Figure m_anim => field ??= Get<Figure>()!;

    // One for each kind of pet, under the name by which its items know it.
    public static IEnumerable<SceneObject> Templates()
    {
        var config = Config;
        foreach (
            var name in config
                ._petConfig.Rows.Select(pet => config._itemConfig.GetInfo(pet.petId)?.prefabName)
                .Distinct()
        )
            if (name != null)
                yield return BattleTemplates.Instance.Get(name, static pet => pet.Add<PetSkinMode>(), name);
    }

    // "cb" comes when the clip is over; never when the model has none of that kind.
    public void CrossAnimation(Enums.AnimationClipType type, Action? cb = null)
    {
        var clip = clipList[(int)type];
        if (m_anim.Model.ClipIndex(clip) < 0)
            return;
        m_anim.Play(clip, Fade);
        if (cb != null)
            After(m_anim.Length(clip), cb);
    }
}
