using System.Numerics;
using Engine;

namespace Game;

/// <summary>Puts the models of heroes and pets into the pictures of the screens.</summary>
public static class Models
{
    const float ToPlayer = 160; // degrees

    // Pets are long and low: framed like a hero they would fill half of their picture.
    const float AirAroundPets = .95f;

    // The new model replaces the one that stood there.
    static SceneObject? Put(ModelPicture picture, int itemId)
    {
        foreach (var old in picture.Stage.Children.ToArray())
            old.Destroy();
        if (
            Config._itemConfig.GetInfo(itemId) is not { } item
            || Config.itemPrefabConfig.GetObject(item.prefabName) is not { } template
        )
            return null;
        var model = template.Clone(picture.Stage);
        model.LocalPosition = Vector3.Zero;
        model.Show();
        return model;
    }

    /// <summary>Stands a hero in that skin in the picture.</summary>
    public static void ShowHero(this ModelPicture picture, int heroId, int skinId)
    {
        if (Put(picture, heroId)?.Get<HeroSkinMode>() is not { } mode)
            return;
        mode.InitHeroData(skinId);
        mode.UIShow();
    }

    /// <summary>Stands the pet of that template in the picture.</summary>
    public static void ShowPet(this ModelPicture picture, int petId)
    {
        var view = picture.Stage.Get<Showcase>()!.View;
        view.Air = AirAroundPets;
        // The model may be framed before the picture is first drawn, and wings need its true width.
        view.Width = (int)picture.Width;
        view.Height = (int)picture.Height;
        if (Put(picture, petId) is { } pet)
            pet.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(ToPlayer));
    }
}

/// <summary>Turns the model on its picture with the finger.</summary>
public sealed class UIModeHandle : Component, IDragged
{
    /// <summary>Degrees for each unit that the pointer moves.</summary>
    public float rotateSpeed = .3f;

    [NonSerialized]
    SceneObject? mode; // the model that was turned

    [NonSerialized]
    float starAngle_y; // how it stood before, in degrees

    protected override void Enabled()
    {
        if (mode.IsThere())
            mode.Yaw = starAngle_y;
    }

    void IDragged.Drag(Pointer pointer)
    {
        if (((ModelPicture)Object).Stage.Children is not [.., var model])
            return;
        if (model != mode)
        {
            mode = model;
            starAngle_y = model.Yaw;
        }
        model.LocalRotation *= Quaternion.CreateFromAxisAngle(
            Vector3.UnitY,
            float.DegreesToRadians(pointer.Moved.X * rotateSpeed)
        );
    }
}
