using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>Places and keeps all that lies on the ground: gems, props and bags of loot.</summary>
public sealed class EnemyDropSpawner : SceneSingle<EnemyDropSpawner>
{
    const int FirstProp = Item.Bomb,
        LastProp = Item.FallingStar;

    /// <summary>All experience gems, lying or flying.</summary>
    public readonly ExperienceGems ExpList = new();

    /// <summary>The props that lie on the ground or fly to the hero.</summary>
    public readonly List<PropTrigger> propList = [];

    /// <summary>The bags of loot that are on their way to the hero.</summary>
    public readonly List<Prop_OtherDrop> dropList = [];

    public Vector2 expDistanceVec2_Start = new(25, 30),
        expDistanceVec2_Keep = new(50, 75);
    public int startExpNum = 25,
        expNum = 100;
    public float expStepTime = 20;

    readonly List<Vector3> allCreatePosList = [],
        farPlaces = [];
    int bounds_x,
        bounds_z;
    bool isCreate;
    float curExpStepTime;
    float collectDistance = 3; // the same for all gems

    protected override FrameGroup Group => FrameGroup.Drops;

    /// <summary>How near the hero must come to pick something up, with the run's upgrades.</summary>
    public static float CollectDistance =>
        Hero.collectLength * Options.GetAddValue(Enums.RougeOptionsType.AddExpDistance);

    protected override void Enabled()
    {
        Hear(Boosts.OnLevelUpAttributeAction, LevelUpAttribute);
        Theatre.Instance.Enter(ExpList);
    }

    protected override void Disabled()
    {
        Theatre.Instance.Leave(ExpList);
    }

    void LevelUpAttribute(Enums.AttributeType type)
    {
        if (type != Enums.AttributeType.AddExpDistance)
            return;
        collectDistance = CollectDistance;
        foreach (var prop in propList)
            prop.realyCollectDistance = collectDistance;
    }

    /// <summary>Draws once from a row of the loot table and places what comes out.</summary>
    public void SpawnerDrop(int probabilityId, Vector3 pos)
    {
        if (Items.GetPropItem(probabilityId) is { } item)
            SpawnerDrop_Item(item.itemId, pos);
    }

    /// <summary>Places one item: a gem exactly there, a prop or a bag a little beside it.</summary>
    public void SpawnerDrop_Item(int itemId, Vector3 pos)
    {
        if (IsWithheld(itemId))
            return;
        switch (itemId)
        {
            case >= ExperienceGems.FirstItem and <= ExperienceGems.LastItem:
                ExpList.Add(itemId, pos);
                break;
            case >= FirstProp and <= LastProp when PropTrigger.TemplateOf(itemId) is { } template:
                propList.Add(Place(template, pos).Get<PropTrigger>()!);
                propList[^1].InitData(itemId);
                break;
            case Item.LootBag or Item.HeavyLootBag when Prop_OtherDrop.TemplateOf(itemId) is { } template:
                dropList.Add(Place(template, pos).Get<Prop_OtherDrop>()!);
                dropList[^1].InitData(itemId);
                break;
        }
    }

    // A challenge pays with its own boxes and a box stage with chests, so loot on the ground would count for nothing.
    static bool IsWithheld(int itemId) =>
        itemId switch
        {
            Item.Coins or Item.BagOfGold => Run.IsChallenge,
            Item.LootBag or Item.HeavyLootBag => Run.IsChallenge || Run.GetCurStageType == Enums.StageType.BoxStage,
            _ => false,
        };

    /// <summary>Takes a thing from its pool and lays it 5 to 10 units beside a place, never behind a fence.</summary>
    internal static SceneObject Place(SceneObject template, Vector3 pos)
    {
        var thing = Pool.GetObject(template);
        var deviation = BattleDice.Aside(least: 5, most: 10);
        thing.Position = BattleMap.Inside(pos + deviation, margin: 2);
        return thing;
    }

    /// <summary>Scatters the first gems around the hero, and from then on more at intervals.</summary>
    public void CreateExp_Start()
    {
        var stage = Config._stageConfig.GetInfo(Run.GetCurChapterId)!;
        bounds_x = stage.bounds_x;
        bounds_z = stage.bounds_z;
        EnemySpawnerMgr.Grid(bounds_x, bounds_z, allCreatePosList);
        isCreate = true;
        curExpStepTime = 0;
        collectDistance = CollectDistance;
        for (var i = 0; i < startExpNum; i++)
        {
            var createExpPos = HeroPlace + BattleDice.Aside(expDistanceVec2_Start.X, expDistanceVec2_Start.Y);
            SpawnerDrop(LootRow.StartGems, createExpPos);
        }
    }

    protected override void Frame()
    {
        var isPlaying = GameState.IsPlaying;
        ExpList.Move(Hero, collectDistance, Clock.Delta, isPlaying);
        if (!isPlaying || !isCreate || (curExpStepTime += Clock.Delta) < expStepTime)
            return;
        curExpStepTime = 0;
        FindFarPlaces();
        for (var i = 0; i < expNum; i++)
            SpawnerDrop(LootRow.AmbientGems, AmbientPlace(expDistanceVec2_Keep.X, expDistanceVec2_Keep.Y));
    }

    Vector3 AmbientPlace(float least, float most)
    {
        if (bounds_x > 0 && bounds_z > 0)
            return farPlaces.Count > 0 ? BattleDice.Any(farPlaces) : default;
        if (bounds_x <= 0 && bounds_z <= 0)
            return HeroPlace + BattleDice.Aside(least, most);
        var along = BattleDice.Between(least, most) * (BattleDice.Percent(50) ? 1 : -1);
        var width = (bounds_z > 0 ? bounds_z : bounds_x) * 0.5f - 1;
        var across = BattleDice.Between(-width, width);
        return bounds_z > 0
            ? new(HeroPlace.X + along, HeroPlace.Y, across)
            : new(across, HeroPlace.Y, HeroPlace.Z + along);
    }

    // On a closed map, finds the points that are far enough from the hero.
    void FindFarPlaces()
    {
        farPlaces.Clear();
        if (allCreatePosList.Count == 0)
            return;
        var hero = HeroPlace;
        var near = expDistanceVec2_Keep.X;
        if (near > bounds_x && near > bounds_z)
            World.Log.Once("内环比封闭地图大");
        foreach (var place in allCreatePosList)
            if (Vector3.DistanceSquared(place, hero) > near * near)
                farPlaces.Add(place);
    }

    /// <summary>Sends every gem flying to the hero: the magnet.</summary>
    public void CollectAllExp() => ExpList.CollectAll(HeroPlace);

    /// <summary>Removes a gem, by its row among those that fly.</summary>
    public void RemoveExp(int item) => ExpList.RemoveFlying(item);

    /// <summary>Takes a prop off the field and gives it back to its pool.</summary>
    public void RemoveProp(PropTrigger item)
    {
        propList.Remove(item);
        Pool.RecycleObject(item.Object);
    }

    /// <summary>Takes a bag off the field and gives it back to its pool.</summary>
    public void RemoveDrop(Prop_OtherDrop item)
    {
        dropList.Remove(item);
        Pool.RecycleObject(item.Object);
    }

    /// <summary>Takes everything off the ground and stops scattering gems.</summary>
    public void Clear()
    {
        isCreate = false;
        ExpList.Clear();
        for (var i = propList.Count - 1; i >= 0; i--)
            RemoveProp(propList[i]);
        for (var i = dropList.Count - 1; i >= 0; i--)
            RemoveDrop(dropList[i]);
    }
}
