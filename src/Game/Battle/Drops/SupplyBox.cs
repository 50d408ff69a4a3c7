using Engine;
using Tables;

namespace Game;

/// <summary>A crate on the battlefield; a weapon's hit breaks it.</summary>
public sealed class SupplyBox : Component, IObjectState
{
    SupplyBoxSpawner.GridPoint m_GridPoint;
    int m_ProbabilityId = LootRow.Crate;
    bool isTrigger;

    /// <summary>True once it is broken.</summary>
    public bool IsHide { get; private set; }

    /// <summary>One crate.</summary>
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

    /// <summary>
    /// Makes it a whole crate on this grid point, which draws from loot row <paramref name="id"/> when it breaks.
    /// </summary>
    public void InitData(SupplyBoxSpawner.GridPoint point, int id)
    {
        m_GridPoint = point;
        m_ProbabilityId = id;
        isTrigger = false;
        IsHide = false;
    }

    /// <summary>The grid point on which it stands.</summary>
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
        Drops.SpawnerDrop(Hero.IsDropHoerseLampBox() ? LootRow.TreasureBox : m_ProbabilityId, place);
        Crates.Remove(this);
    }
}
