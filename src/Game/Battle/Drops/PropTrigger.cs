using System.Numerics;
using Engine;
using Tables;

namespace Game;

// A thing that helps at once when it is picked up: magnet, bomb, chicken, treasure.
public sealed class PropTrigger : Component
{
    const float HopSeconds = 0.3f;

    public Enums.PropType propType;
    public int number = 100; // gold, or percent of HP
    public string m_audioClip = "";
    public float realyCollectDistance = 3;

    int propItemId = 1;
    bool isTrigger,
        isOver;
    float hop; // seconds since it appeared
    Vector3 ground;
    Homing homing;

    protected override FrameGroup Group => FrameGroup.Drops;

    // Which of them an item is, and how it sounds and shines.
    static readonly Dictionary<int, (Enums.PropType Type, string Sound, string Colour)> kinds = new()
    {
        [204] = (Enums.PropType.Bomb, "bomb", "ember"),
        [205] = (Enums.PropType.Chicken, "chicken", "lime"),
        [206] = (Enums.PropType.Magent, "magnet", "azure"),
        [207] = (Enums.PropType.Gold, "pouch", "gold"),
        [208] = (Enums.PropType.Gold, "pouch", "gold"),
        [209] = (Enums.PropType.TreasureBox, "treasure", "gold"),
        [210] = (Enums.PropType.TreasureBox, "treasure", "gold"),
        [211] = (Enums.PropType.TreasureBox, "treasure", "gold"),
        [213] = (Enums.PropType.Sprint, "sprint", "azure"),
        [214] = (Enums.PropType.IceBlock, "iceblock", "ice"),
        [215] = (Enums.PropType.Flames, "ignite", "ember"),
        [216] = (Enums.PropType.Meteorite, "meteor", "ember"),
    };

    public static SceneObject? TemplateOf(int itemId)
    {
        if (!kinds.TryGetValue(itemId, out var kind) || Config._itemConfig.GetInfo(itemId) is not { } item)
            return null;
        return BattleTemplates.Instance.Get(
            item.prefabName,
            prop =>
            {
                var colours = Theatre.Instance.Book.Models;
                prop.Get<Figure>()!.HullColour = colours.Colour("white");
                prop.Add(
                    new Effect
                    {
                        Name = kind.Type == Enums.PropType.TreasureBox ? "treasure" : "halo",
                        Colour = colours.Colour(kind.Colour),
                    }
                );
                if (kind.Type == Enums.PropType.TreasureBox)
                    prop.Add<TreasureHint>();
                prop.Add(
                    new PropTrigger
                    {
                        propType = kind.Type,
                        number = (int)item.propValue,
                        m_audioClip = kind.Sound,
                    }
                );
            },
            item.prefabName
        );
    }

    public void InitData(int itemId)
    {
        propItemId = itemId;
        realyCollectDistance = EnemyDropSpawner.CollectDistance;
        isTrigger = false;
        isOver = false;
        hop = 0;
        ground = Object.Position;
        homing.Begin();
        Object.LocalScale = new(0.5f);
        Object.Yaw = 165;
        Sounds.PlaySoundByType(SoundType.PropItemShow);
    }

    public void Collect() => isTrigger = true;

    protected override void Frame()
    {
        var player = Hero;
        if (isOver || !GameState.IsPlaying || player.IsDie)
            return;
        if (hop < HopSeconds)
        {
            Hop(Object, ref hop, ground);
            return;
        }
        var hero = player.Object.Position;
        if (!isTrigger)
        {
            isTrigger = Vector3.DistanceSquared(Object.Position, hero) <= realyCollectDistance * realyCollectDistance;
            return;
        }
        var place = Object.Position;
        var isThere = homing.Fly(ref place, hero, Clock.Delta);
        Object.Position = place;
        if (!isThere)
            return;
        isOver = true;
        PropAction();
        Theatre.Instance.Play("pickup", place, 1.4f);
        EnemyDropSpawner.Instance.RemoveProp(this);
    }

    // Up and down while it grows.
    internal static void Hop(SceneObject thing, ref float hop, Vector3 ground)
    {
        hop += Clock.Delta;
        var share = MathF.Min(hop / HopSeconds, 1);
        share *= share * share;
        thing.Position = ground + new Vector3(0, 8 * share * (1 - share), 0);
        thing.LocalScale = new(0.5f + 0.5f * share);
    }

    void PropAction()
    {
        var player = Hero;
        switch (propType)
        {
            case Enums.PropType.Magent:
                EnemyDropSpawner.Instance.CollectAllExp();
                player.CreateMagentEffect();
                break;
            case Enums.PropType.Bomb:
                const int hundredfold = 10000;
                Director.OnBombClear(hundredfold);
                EnemyBulletSpawner.Instance.Clear();
                Theatre.Instance.Play("explosion", Object.Position, 12, important: true);
                BattleScreens.CreateFlashBoom();
                break;
            case Enums.PropType.TreasureBox:
                BattleScreens.ShowRunHorseLamp(Picks());
                break;
            case Enums.PropType.Chicken:
                player.EatChicken(number);
                break;
            case Enums.PropType.Gold:
                Run.AddGameGold(number);
                break;
            case Enums.PropType.Sprint:
                player.PropAddSpeed();
                break;
            case Enums.PropType.IceBlock:
                player.IceBlock();
                break;
            case Enums.PropType.Flames:
                player.Flames();
                break;
            case Enums.PropType.Meteorite:
                player.Meteorite();
                break;
        }
        if (m_audioClip != "")
            Sounds.PlayerSoundEffect(m_audioClip, 1);
    }

    // Whoever has it hard finds more in a box, whoever has it easy less.
    int Picks()
    {
        var x = Account.ReviseParams_X2();
        var r = BattleDice.Between(0f, 1f);
        return propItemId switch
        {
            209 => x < 1 && r >= x ? 3 : 1,
            210 => x > 1 && r < x - 1 ? 1 : 3,
            211 => x > 1 && r < x - 1 ? 3 : 5,
            _ => 1,
        };
    }
}
