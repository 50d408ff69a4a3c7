using Engine;
using Tables;

namespace Game;

/// <summary>A pet's model and its clips.</summary>
public sealed class PetSkinMode : Component
{
    /// <summary>The clip of the model that plays for a kind of animation.</summary>
    public readonly record struct ClipCompent(Enums.AnimationClipType m_type, string clip);

    const float Fade = 0.1f;

    // Every pet model names its clips after their kinds.
    static readonly ClipCompent[] clipList =
    [
        .. Enum.GetValues<Enums.AnimationClipType>().Select(type => new ClipCompent(type, type.ToString())),
    ];

    /// <summary>The pet's animated model.</summary>
    [field: NonSerialized]
    public Figure m_anim => field ??= Get<Figure>()!;

    /// <summary>A template for every kind of pet, named after the model of the pet's items.</summary>
    public static IEnumerable<SceneObject> Templates()
    {
        var names = Config._petConfig.Rows.Select(pet => Config._itemConfig.GetInfo(pet.petId)?.prefabName);
        foreach (var name in names.Distinct())
            if (name != null)
                yield return BattleTemplates.Instance.Get(name, static pet => pet.Add<PetSkinMode>(), name);
    }

    /// <summary>Plays a clip and calls back when it is over. A model without that clip does neither.</summary>
    public void CrossAnimation(Enums.AnimationClipType type, Action? cb = null)
    {
        foreach (var entry in clipList)
        {
            if (entry.m_type != type || m_anim.Model.ClipIndex(entry.clip) < 0)
                continue;
            m_anim.Play(entry.clip, Fade);
            if (cb != null)
                After(m_anim.Length(entry.clip), cb);
            return;
        }
    }
}
