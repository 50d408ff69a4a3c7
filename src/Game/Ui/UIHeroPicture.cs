/*
 * Compares the current hero and skin with the pair last built, on enabling and in each frame, and
 * clones the model anew only when they differ or the clone is gone.
 */
using System.Numerics;
using Engine;

namespace Game;

// The account's hero with his skin, on a ModelPicture. Whoever changes either needs not tell.
public sealed class UIHeroPicture : Component
{
    [NonSerialized] SceneObject? hero;
    [NonSerialized] int shownHero, shownSkin;

    protected override void Enabled() => Refresh();
    protected override void Frame() => Refresh();

    void Refresh()
    {
        var (account, tables) = (PlayerDataMgr.Instance, ConfigAssetsMgr.Instance);
        if (!account.heroDic.TryGetValue(account.curHeroId, out var owned)) return;
        if (hero.IsThere() && (shownHero, shownSkin) == (owned.heroId, owned.skinId)) return;
        // Looked up before the old model is destroyed: without a template that one stays, and the
        // next frame tries again.
        if (tables._itemConfig.GetInfo(owned.heroId) is not { } item || tables.itemPrefabConfig.GetObject(item.prefabName) is not { } template) return;
        hero?.Destroy();
        (shownHero, shownSkin) = (owned.heroId, owned.skinId);
        hero = template.Clone(((ModelPicture)Object).Stage);
        hero.LocalPosition = Vector3.Zero;
        hero.Show();
        var mode = hero.Get<HeroSkinMode>()!;
        mode.InitHeroData(owned.skinId);
        mode.UIShow();
    }
}
