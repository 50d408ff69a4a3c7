using Engine;

namespace Game;

/// <summary>A crate on the battlefield; a weapon's hit breaks it.</summary>
public sealed class SupplyBox : Component, IObjectState
{
    const int RouletteBox = 405; // loot row

    SupplyBoxSpawner.GridPoint m_GridPoint;
    int m_ProbabilityId = 408;
    bool isTrigger;

    public bool IsHide { get; private set; }

    public static SceneObject Template =>
        BattleTemplates.Instance.Get(
            "crate",
            static crate =>
            {
                crate.Add(new Collider().Disc(1.2f));
                crate.Add<SupplyBox>();
                crate.LocalScale = new(1.4f);
            },
            "crate",
            Layer.Box
        );

    public void InitData(SupplyBoxSpawner.GridPoint point, int id)
    {
        m_GridPoint = point;
        m_ProbabilityId = id;
        isTrigger = false;
        IsHide = false;
    }

    public SupplyBoxSpawner.GridPoint GetPoint() => m_GridPoint;

    /// <summary>Breaks it and leaves its loot. A second hit does nothing.</summary>
    public void Drop()
    {
        if (isTrigger)
            return;
        isTrigger = true;
        IsHide = true;
        var place = Object.Position;
        Theatre.Instance.Play("crate_break", place);
        Drops.SpawnerDrop(Hero.IsDropHoerseLampBox() ? RouletteBox : m_ProbabilityId, place);
        Crates.Remove(this);
    }
}
