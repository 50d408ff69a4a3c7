using Engine;
using Tables;

namespace Game;

/// <summary>The attributes held in this run with their levels.</summary>
public sealed class AttributeSkillMgr : Single<AttributeSkillMgr>
{
    public readonly Dictionary<Enums.AttributeType, int> dicAttributes = [];
    public AttributeSkillConfig _attributeConfig = new();
    public readonly Signal<Enums.AttributeType> OnLevelUpAttributeAction = new();

    public void LoadingData()
    {
        _attributeConfig = Config._attributeSkillConfig;
        dicAttributes.Clear();
    }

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
