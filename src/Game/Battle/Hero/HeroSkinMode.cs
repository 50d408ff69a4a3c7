using System.Numerics;
using Engine;
using Tables;

namespace Game;

// A hero's model with all its skins, of which one is shown. The battle and the hero screens drive it alike.
public sealed class HeroSkinMode : Component
{
    // One skin: its own sub-model.
    public sealed class SkinComponent : Component
    {
        public int skinId;
        public float showAngle = 160; // turned to the player

        [field: NonSerialized]
        public Figure Anim => field ??= Get<Figure>()!;
    }

    const float Fade = 0.1f;

    public List<SkinComponent> compnentList = [];
    public int curHeroSkinId;

    // All heroes, each under the name by which its item knows its model.
    public static IEnumerable<SceneObject> Templates()
    {
        var config = Config;
        foreach (var hero in config._heroConfig.Rows)
            if (config._itemConfig.GetInfo(hero.heroId) is { } item)
                yield return BattleTemplates.Instance.Get(
                    item.prefabName,
                    thing => Build(thing, config._HeroSkinConfig.Rows.Where(skin => skin.heroId == hero.heroId))
                );
    }

    static void Build(SceneObject hero, IEnumerable<HeroSkinInfo> skins)
    {
        var mode = hero.Add<HeroSkinMode>();
        foreach (var skin in skins)
        {
            var model = new SceneObject($"Skin_{skin.skinId}", hero, active: false);
            model.Add<Figure>().Name = model.Name;
            mode.compnentList.Add(model.Add(new SkinComponent { skinId = skin.skinId }));
        }
    }

    // The first of two with one number counts.
    SkinComponent? Current
    {
        get
        {
            foreach (var skin in compnentList)
                if (skin.skinId == curHeroSkinId)
                    return skin;
            return null;
        }
    }

    public void InitHeroData(int heroSkinId) => SelectHeroSkin(heroSkinId);

    public void SelectHeroSkin(int heroSkinId)
    {
        curHeroSkinId = heroSkinId;
        foreach (var skin in compnentList)
            skin.Object.Shown = skin.skinId == heroSkinId;
        CrossAnimation(Enums.AnimationClipType.Walk);
    }

    public void UIShow()
    {
        CrossAnimation(Enums.AnimationClipType.Show);
        if (Current is { } skin)
            Object.LocalRotation = Quaternion.CreateFromAxisAngle(
                Vector3.UnitY,
                float.DegreesToRadians(skin.showAngle)
            );
    }

    public void CrossAnimation(Enums.AnimationClipType type)
    {
        if (
            Current is { } skin
            && type is Enums.AnimationClipType.Idle or Enums.AnimationClipType.Walk or Enums.AnimationClipType.Show
        )
            skin.Anim.Play(type.ToString(), Fade);
    }

    // Beaten, until something else is played.
    public void Stagger() => Current?.Anim.Play("Dizzy", Fade);

    public void SetMaterialByType(Enums.PlayerMaterialType type)
    {
        if (Current is not { Anim: var figure })
            return;
        var colours = Theatre.Instance.Book.Models;
        figure.Glow = type == Enums.PlayerMaterialType.Invincible ? colours.Colour("sun") * 0.25f : default;
        figure.HullColour = colours.Colour(
            type == Enums.PlayerMaterialType.Invincible ? "sun"
            : Theatre.Instance.View.Land.IsDark ? "white"
            : "navy"
        );
        if (type == Enums.PlayerMaterialType.Lighting)
            figure.Flash(0.2f);
    }
}
