using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The icons of a gain burst out and fly to their counter. The balance itself was booked before.
public sealed partial class UIDynamicEffectMgr
{
    /// <summary>The flying icons of one item. Icons that have arrived are kept and used again.</summary>
    public sealed class UIAnimItemInfo(int itemId, string sprite)
    {
        public int num = 8;
        public float radiusMin = 60,
            radiusMax = 120;

        readonly Queue<Picture> storage = new();

        public string Sprite => sprite;

        /// <summary>The counter to which the icons fly.</summary>
        public Element? endPositionGo => UIFlyTarget.Find(itemId);

        /// <summary>Shows and returns an icon that is not in flight; null when there is none.</summary>
        public Picture? recycleObject()
        {
            if (storage.TryDequeue(out var icon))
                icon.Show();
            return icon;
        }

        public void DisableObject(Picture target)
        {
            target.Hide();
            storage.Enqueue(target);
        }
    }

    const float BurstSeconds = .33f;

    public Picture currencyGo;

    readonly UIAnimItemInfo goldInfo = new(Item.Gold, "UI_Item_2"),
        diamondInfo = new(Item.Diamonds, "UI_Item_1"),
        expInfo = new(Item.Experience, "UI_Item_7"),
        powInfo = new(Item.Stamina, "UI_Item_6"),
        petExpInfo = new(Item.Essence, "UI_Item_13"),
        scoreInfo = new(Item.EggEnergy, "egg_energy"),
        boxScoreInfo = new(Item.ChestScore, "event_score"),
        treeExpInfo = new(Item.TreeExperience, "tree_exp");

    readonly List<Picture> flying = [];

    [NonSerialized]
    bool isScaleCoin;

    /// <summary>
    /// Lets the icons of an item fly from that element to their counter. Items without a counter do nothing.
    /// </summary>
    public void CreateCurrencyEffect(int itemId, Element? startTrans)
    {
        var (info, sound) = itemId switch
        {
            Item.Diamonds => (diamondInfo, SoundType.CurrencyEffect_Diamond),
            Item.Gold => (goldInfo, SoundType.CurrencyEffect_Gold),
            Item.Stamina => (powInfo, SoundType.CurrencyEffect_Pow),
            Item.Experience => (expInfo, SoundType.CurrencyEffect_Exp),
            Item.Essence => (petExpInfo, SoundType.CurrencyEffect_Pow),
            Item.TreeExperience => (treeExpInfo, SoundType.CurrencyEffect_Pow),
            Item.ChestScore => (boxScoreInfo, SoundType.CurrencyEffect_Pow),
            Item.EggEnergy => (scoreInfo, SoundType.CurrencyEffect_Pow),
            _ => default,
        };
        if (info == null)
            return;
        CreateEffect(info, startTrans, ac: null);
        Sounds.PlaySoundByType(sound);
    }

    /// <summary>Lets icons burst out of an element and fly to their counter.</summary>
    /// <param name="ac">Runs for each icon that arrives.</param>
    public void CreateEffect(UIAnimItemInfo info, Element? startTrans, Action? ac)
    {
        var counter = info.endPositionGo;
        var from = UIAnchoredPositionChange(startTrans);
        // If the counter's screen has not been built yet, the icons leave over the top edge.
        var end = counter == null ? new(0, Ui.Height / 2) : UIAnchoredPositionChange(counter);
        for (var i = 0; i < info.num; i++)
        {
            var icon = info.recycleObject() ?? (Picture)currencyGo.Clone(Object);
            icon.Sprite = info.Sprite;
            icon.AnchoredPosition = from;
            Tween.KillAll(icon); // a fade that has outlived the last flight
            icon.Alpha = 1;
            icon.Show();
            flying.Add(icon);
            var radius = LookDice.Between(info.radiusMin, info.radiusMax);
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / info.num);
            Tween
                .Sequence()
                .On(icon)
                .Real()
                .Append(Tween.Anchored(icon, from + new Vector2(sin, cos) * radius, BurstSeconds))
                .Append(Tween.Anchored(icon, end, LookDice.Between(.55f, 1.05f)).Ease(Ease.InSine))
                .Then(() =>
                {
                    Pulse(counter);
                    ac?.Invoke();
                    info.DisableObject(icon);
                    flying.Remove(icon);
                });
        }
    }

    /// <summary>Lets the icons that are on their way fade.</summary>
    public void FadeFlights()
    {
        foreach (var icon in flying)
            Tween.Alpha(icon, 0, .15f).Real();
    }

    // Icons that arrive together make the counter swell once.
    void Pulse(Element? counter)
    {
        if (isScaleCoin || counter is not { IsActive: true })
            return;
        isScaleCoin = true;
        Motions.Steps(counter, (1.5f, .1f), (1, .1f));
        // A timer clears the flag, because the tween never ends if the counter is destroyed meanwhile.
        After(.2f, () => isScaleCoin = false, TimeKind.Real);
    }
}
