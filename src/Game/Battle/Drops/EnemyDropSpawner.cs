using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Places all that lies on the ground: gems, props, bags. What is dropped, and when, is decided by whoever drops it.
public sealed class EnemyDropSpawner : SceneSingle<EnemyDropSpawner>
{
    const int StartGems = 301,
        AmbientGems = 302; // loot rows
    const int FirstProp = Item.Bomb,
        LastProp = Item.FallingStar;

    public readonly ExperienceGems ExpList = new();
    public readonly List<PropTrigger> propList = [];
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
    float collectDistance = 3; // of gems; widens at once for all

    static Vector3 Hero => Player.Instance.Object.Position;

    protected override FrameGroup Group => FrameGroup.Drops;

    // How near the hero must come, as the run's upgrades have it now.
    public static float CollectDistance =>
        Player.Instance.collectLength * Options.GetAddValue(Enums.RougeOptionsType.AddExpDistance);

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

    // One draw from a loot row.
    public void SpawnerDrop(int probabilityId, Vector3 pos)
    {
        if (Items.GetPropItem(probabilityId) is { } item)
            SpawnerDrop_Item(item.itemId, pos);
    }

    public void SpawnerDrop_Item(int itemId, Vector3 pos)
    {
        // A challenge pays with its own boxes, a box stage with chests.
        var run = Run;
        if (
            run.IsChallenge && itemId is Item.Coins or Item.BagOfGold
            || (run.IsChallenge || run.GetCurStageType == Enums.StageType.BoxStage)
                && itemId is Item.LootBag or Item.HeavyLootBag
        )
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

    /// <summary>Takes a thing from its pool and lays it 5 to 10 units beside a place, never behind a fence.</summary>
    internal static SceneObject Place(SceneObject template, Vector3 pos)
    {
        var thing = Pool.GetObject(template);
        thing.Position = SceneMapControl.Instance.Inside(pos + BattleDice.Aside(5, 10), margin: 2);
        return thing;
    }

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
            SpawnerDrop(StartGems, Hero + BattleDice.Aside(expDistanceVec2_Start.X, expDistanceVec2_Start.Y));
    }

    protected override void Frame()
    {
        var isPlaying = GameState.IsPlaying;
        ExpList.Move(Player.Instance, collectDistance, Clock.Delta, isPlaying);
        if (!isPlaying || !isCreate || (curExpStepTime += Clock.Delta) < expStepTime)
            return;
        curExpStepTime = 0;
        FindFarPlaces();
        for (var i = 0; i < expNum; i++)
            SpawnerDrop(AmbientGems, AmbientPlace(expDistanceVec2_Keep.X, expDistanceVec2_Keep.Y));
    }

    Vector3 AmbientPlace(float least, float most)
    {
        if (bounds_x > 0 && bounds_z > 0)
            return farPlaces.Count > 0 ? BattleDice.Any(farPlaces) : default;
        if (bounds_x <= 0 && bounds_z <= 0)
            return Hero + BattleDice.Aside(least, most);
        var along = BattleDice.Between(least, most) * (BattleDice.Between(0, 99) < 50 ? 1 : -1);
        var width = (bounds_z > 0 ? bounds_z : bounds_x) * 0.5f - 1;
        var across = BattleDice.Between(-width, width);
        return bounds_z > 0 ? new(Hero.X + along, Hero.Y, across) : new(across, Hero.Y, Hero.Z + along);
    }

    // Of a closed map: all that the hero does not stand near.
    void FindFarPlaces()
    {
        farPlaces.Clear();
        if (allCreatePosList.Count == 0)
            return;
        var (hero, near) = (Hero, expDistanceVec2_Keep.X);
        if (near > bounds_x && near > bounds_z)
            World.Log.Once("内环比封闭地图大");
        foreach (var place in allCreatePosList)
            if (Vector3.DistanceSquared(place, hero) > near * near)
                farPlaces.Add(place);
    }

    public void CollectAllExp() => ExpList.CollectAll(Hero);

    public void RemoveProp(PropTrigger item)
    {
        propList.Remove(item);
        Pool.RecycleObject(item.Object);
    }

    public void RemoveDrop(Prop_OtherDrop item)
    {
        dropList.Remove(item);
        Pool.RecycleObject(item.Object);
    }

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
