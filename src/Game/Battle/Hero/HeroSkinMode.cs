using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// A hero's model with all its skins, of which one is shown. The battle and the hero screens drive it alike.
/// </summary>
public sealed class HeroSkinMode : Component
{
    /// <summary>One skin of a hero: a model of its own below the hero's object.</summary>
    public sealed class SkinComponent : Component
    {
        public int skinId;
        public string idleClip = "Idle",
            walkClip = "Walk",
            showClip = "Show";

        /// <summary>The yaw in degrees at which a screen shows the skin, so that it faces the player.</summary>
        public float showAngle = 160;

        /// <summary>The skin's animated model.</summary>
        [field: NonSerialized]
        public Figure Anim => field ??= Get<Figure>()!;
    }

    const float Fade = 0.1f;

    // In a swarm a hit comes before the last flash is over. Full ones would leave him without a face for seconds.
    const float FirstFlash = 0.8f,
        FlashAgain = FirstFlash / 3;

    /// <summary>All skins of this hero.</summary>
    public List<SkinComponent> compnentList = [];
    public int curHeroSkinId;

    [NonSerialized]
    readonly Dictionary<int, SkinComponent> compnentDic = [];

    /// <summary>A template for every hero, named after the model of the hero's item.</summary>
    public static IEnumerable<SceneObject> Templates()
    {
        foreach (var hero in Config._heroConfig.Rows)
            if (Config._itemConfig.GetInfo(hero.heroId) is { } item)
                yield return BattleTemplates.Instance.Get(
                    item.prefabName,
                    thing => Build(thing, Config._HeroSkinConfig.Rows.Where(skin => skin.heroId == hero.heroId))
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

    SkinComponent? Current => compnentDic.GetValueOrDefault(curHeroSkinId);

    /// <summary>Makes the model ready and shows one of its skins.</summary>
    public void InitHeroData(int heroSkinId)
    {
        // Of two skins with one id, the first plays the clips.
        foreach (var skin in compnentList)
            compnentDic.TryAdd(skin.skinId, skin);
        SelectHeroSkin(heroSkinId);
    }

    public void SelectHeroSkin(int heroSkinId)
    {
        curHeroSkinId = heroSkinId;
        foreach (var skin in compnentList)
            skin.Object.Shown = skin.skinId == heroSkinId;
        CrossAnimation(Enums.AnimationClipType.Walk);
    }

    /// <summary>Poses the model for a screen, turned to the player.</summary>
    public void UIShow()
    {
        CrossAnimation(Enums.AnimationClipType.Show);
        if (Current is { } skin)
            Object.LocalRotation = Quaternion.CreateFromAxisAngle(
                Vector3.UnitY,
                float.DegreesToRadians(skin.showAngle)
            );
    }

    /// <summary>Fades the shown skin to its idle, walk or show clip. Other kinds of clip are ignored.</summary>
    public void CrossAnimation(Enums.AnimationClipType type)
    {
        if (Current is not { } skin)
            return;
        var clip = type switch
        {
            Enums.AnimationClipType.Idle => skin.idleClip,
            Enums.AnimationClipType.Walk => skin.walkClip,
            Enums.AnimationClipType.Show => skin.showClip,
            _ => null,
        };
        if (clip != null)
            skin.Anim.Play(clip, Fade);
    }

    /// <summary>Lets the model reel, beaten, until another clip is played.</summary>
    public void Stagger() => Current?.Anim.Play("Dizzy", Fade);

    /// <summary>Gives the model its normal look, the flash of a hit, or the glow of invincibility.</summary>
    public void SetMaterialByType(Enums.PlayerMaterialType type)
    {
        if (Current is not { Anim: var figure })
            return;
        var colours = Theatre.Instance.Book.Models;
        var isInvincible = type == Enums.PlayerMaterialType.Invincible;
        var outline = Theatre.Instance.View.Land.IsDark ? "white" : "navy";
        figure.Glow = isInvincible ? colours.Colour("sun") * 0.25f : default;
        figure.HullColour = colours.Colour(isInvincible ? "sun" : outline);
        if (type == Enums.PlayerMaterialType.Lighting)
            figure.Flash(0.2f, figure.IsFlashing ? FlashAgain : FirstFlash);
    }
}
