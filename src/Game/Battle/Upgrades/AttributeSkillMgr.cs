using Engine;
using Tables;

namespace Game;

/// <summary>The boosts held in this run, with their levels.</summary>
public sealed class AttributeSkillMgr : Single<AttributeSkillMgr>
{
    public readonly Dictionary<Enums.AttributeType, int> dicAttributes = [];
    public AttributeSkillConfig _attributeConfig = new();

    /// <summary>Tells the boost that has just gained a level.</summary>
    public readonly Signal<Enums.AttributeType> OnLevelUpAttributeAction = new();

    /// <summary>Forgets all boosts, at the start of a run.</summary>
    public void LoadingData()
    {
        _attributeConfig = Config._attributeSkillConfig;
        dicAttributes.Clear();
    }

    /// <summary>Raises a boost by one level, unless it is at its top, and gives the level that it has now.</summary>
    public void LevelUpAttribute(Enums.AttributeType type, out int level)
    {
        level = dicAttributes.GetValueOrDefault(type);
        if (!_attributeConfig.IsAtMaxLevel(type, level))
            level++;
        dicAttributes[type] = level;
    }

    /// <summary>A boost's row at the level that is held; none when it is not held.</summary>
    public AttributeSkillInfo? GetAttributeSkillInfo(Enums.AttributeType type)
    {
        dicAttributes.TryAdd(type, 0);
        return _attributeConfig.GetInfo(type, dicAttributes[type]);
    }
}
