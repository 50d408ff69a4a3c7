using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>A thing that helps at once when it is picked up: magnet, bomb, chicken, treasure.</summary>
public sealed class PropTrigger : Component
{
    /// <summary>How long a thing hops after it has dropped.</summary>
    internal const float HopSeconds = 0.3f;
    const int BombPercent = 10000; // of the hero's attack

    /// <summary>What it does when it is picked up.</summary>
    public Enums.PropType propType;

    /// <summary>The gold that it pays, or the percent of HP that it heals.</summary>
    public int number = 100;
    public string m_audioClip = "";

    /// <summary>How near the hero must come to pick it up, in units and with his boosts.</summary>
    public float realyCollectDistance = 3;

    int propItemId = 1;
    bool isTrigger,
        isOver;
    float hop; // seconds since it appeared
    Vector3 ground;
    Homing homing;

    protected override FrameGroup Group => FrameGroup.Drops;

    // What kind of prop each item is, and how it sounds and shines.
    static readonly Dictionary<int, (Enums.PropType Type, string Sound, string Colour)> kinds = new()
    {
        [Item.Bomb] = (Enums.PropType.Bomb, "bomb", "ember"),
        [Item.Chicken] = (Enums.PropType.Chicken, "chicken", "lime"),
        [Item.Magnet] = (Enums.PropType.Magent, "magnet", "azure"),
        [Item.Coins] = (Enums.PropType.Gold, "pouch", "gold"),
        [Item.BagOfGold] = (Enums.PropType.Gold, "pouch", "gold"),
        [Item.SmallTreasure] = (Enums.PropType.TreasureBox, "treasure", "gold"),
        [Item.Treasure] = (Enums.PropType.TreasureBox, "treasure", "gold"),
        [Item.GreatTreasure] = (Enums.PropType.TreasureBox, "treasure", "gold"),
        [Item.Sprint] = (Enums.PropType.Sprint, "sprint", "azure"),
        [Item.Frost] = (Enums.PropType.IceBlock, "iceblock", "ice"),
        [Item.FlameThrower] = (Enums.PropType.Flames, "ignite", "ember"),
        [Item.FallingStar] = (Enums.PropType.Meteorite, "meteor", "ember"),
    };

    /// <summary>The template of the prop with that item id; null for an item that is no prop.</summary>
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

    UIBoxHint? hintBox; // a treasure's arrow, once it was out of sight

    /// <summary>Lets a prop that was just placed hop and wait for the hero.</summary>
    public void InitData(int itemId)
    {
        hintBox = null;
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

    /// <summary>Sends it flying to the hero, from wherever it lies.</summary>
    public void Collect() => isTrigger = true;

    protected override void Frame()
    {
        if (isOver || !GameState.IsPlaying || Hero.IsDie)
            return;
        if (propType == Enums.PropType.TreasureBox)
            ShowTheWay();
        if (hop < HopSeconds)
        {
            Hop(Object, ref hop, ground);
            return;
        }
        var hero = HeroPlace;
        if (!isTrigger)
        {
            isTrigger = Object.IsWithin(realyCollectDistance, hero);
            return;
        }
        var place = Object.Position;
        var isThere = homing.Fly(ref place, hero, Clock.Delta);
        Object.Position = place;
        if (!isThere)
            return;
        isOver = true;
        if (hintBox != null)
            BattleScreens.RemoveBox(hintBox);
        PropAction();
        Theatre.Instance.Play("pickup", place, size: 1.4f);
        Drops.RemoveProp(this);
    }

    // While a treasure is out of sight, an arrow at the picture's edge leads to it.
    void ShowTheWay()
    {
        const float margin = 75;
        var half = new Vector2(Ui.Width, Ui.Height) / 2;
        var seenAt = BattleCamera.Eye.ToCanvas(Object.Position);
        if (MathF.Abs(seenAt.X) < half.X && MathF.Abs(seenAt.Y) < half.Y)
        {
            hintBox?.Object.Hide();
            return;
        }
        var pos = Vector2.Clamp(seenAt, new Vector2(margin) - half, half - new Vector2(margin));
        var dir = new Vector3(0, Vector3.UnitZ.AngleTo(Object.Position - HeroPlace), 0);
        hintBox ??= BattleScreens.CreateBoxHint(pos, dir);
        hintBox?.Object.Show();
        hintBox?.SetDirection(pos, dir);
    }

    /// <summary>Lets a thing that has just dropped hop once while it grows to its size.</summary>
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
        if (propType == Enums.PropType.TreasureBox)
            BattleScreens.ShowRunHorseLamp(Picks());
        else
            Use(propType, number);
        if (m_audioClip != "")
            Sounds.PlayerSoundEffect(m_audioClip, volume: 1);
    }

    /// <summary>Does what a prop does, picked up or bought. The number is its gold, or its percent of HP.</summary>
    public static void Use(Enums.PropType type, int number)
    {
        switch (type)
        {
            case Enums.PropType.Magent:
                Drops.CollectAllExp();
                Hero.CreateMagentEffect();
                break;
            case Enums.PropType.Bomb:

                Director.OnBombClear(BombPercent);
                EnemyShots.Clear();
                Theatre.Instance.Play("explosion", HeroPlace, size: 12, important: true);
                BattleScreens.CreateFlashBoom();
                break;

            case Enums.PropType.Chicken:
                Hero.EatChicken(number);
                break;
            case Enums.PropType.Gold:
                Run.AddGameGold(number);
                break;
            case Enums.PropType.Sprint:
                Hero.PropAddSpeed();
                break;
            case Enums.PropType.IceBlock:
                Hero.IceBlock();
                break;
            case Enums.PropType.Flames:
                Hero.Flames();
                break;
            case Enums.PropType.Meteorite:
                Hero.Meteorite();
                break;
        }
    }

    // How many prizes a treasure holds. The difficulty is below 1 for a player who struggles, and he finds more.
    int Picks()
    {
        const int OnePrize = 1,
            SomePrizes = 3,
            ManyPrizes = 5;
        var difficulty = Account.ReviseParams_X2();
        var roll = BattleDice.Between(0f, 1f);
        return propItemId switch
        {
            Item.SmallTreasure => difficulty < 1 && roll >= difficulty ? SomePrizes : OnePrize,
            Item.Treasure => difficulty > 1 && roll < difficulty - 1 ? OnePrize : SomePrizes,
            Item.GreatTreasure => difficulty > 1 && roll < difficulty - 1 ? SomePrizes : ManyPrizes,
            _ => OnePrize,
        };
    }
}
