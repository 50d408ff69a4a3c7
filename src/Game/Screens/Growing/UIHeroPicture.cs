using Engine;

namespace Game;

/// <summary>Shows the account's hero in his skin on a ModelPicture, and follows a change of either by itself.</summary>
public sealed class UIHeroPicture : Component
{
    [NonSerialized]
    (int Hero, int Skin) shown;

    protected override void Enabled() => Refresh();

    protected override void Frame() => Refresh();

    void Refresh()
    {
        if (!Account.heroDic.TryGetValue(Account.CurHeroId, out var owned) || shown == (owned.heroId, owned.skinId))
            return;
        shown = (owned.heroId, owned.skinId);
        ((ModelPicture)Object).ShowHero(owned.heroId, owned.skinId);
    }
}
