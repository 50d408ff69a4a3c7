using System.Numerics;
using Engine;

namespace Game;

// Puts crates around the hero.
public sealed class SupplyBoxSpawner : SceneSingle<SupplyBoxSpawner>
{
    // The next question refills the list.
    public List<SupplyBox> GetRadiusBoxList(Vector3 center, float radius) => [];
}
