using Engine;
using Tables;

namespace Game;

/// <summary>Offers the table of perks to a scene. Their effects are the hero's own: see <see cref="Perk"/>.</summary>
public sealed class EntrySkillsCtrl : SceneSingle<EntrySkillsCtrl>
{
    public EntryConfig config = Config._entryConfig;
}
