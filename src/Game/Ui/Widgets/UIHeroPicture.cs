using Engine;

namespace Game;

/// <summary>The account's hero with his skin, on a ModelPicture. Whoever changes either needs not tell.</summary>
public sealed class UIHeroPicture : Component
{
    [NonSerialized]
    (int Hero, int Skin) shown;

    protected override void Enabled() => Refresh();

    protected override void Frame() => Refresh();

    void Refresh()
    {
        var account = Account;
        if (!account.heroDic.TryGetValue(account.CurHeroId, out var owned) || shown == (owned.heroId, owned.skinId))
            return;
        shown = (owned.heroId, owned.skinId);
        ((ModelPicture)Object).ShowHero(owned.heroId, owned.skinId);
    }
}
