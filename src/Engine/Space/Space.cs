using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The ground plane of the battle: who touches whom, who stands where, and what holds the hero back.</summary>
public sealed partial class Space : Single<Space>
{
    /// <summary>Nothing ever enters a wall, so a wall counts as touched within so many units.</summary>
    internal const float Skin = 0.1f;

    readonly Crowd[] crowds = new Crowd[Layer.Count];
    readonly List<Collider?> bodies = new(1024); // in the order in which they came; null = gone since the last pass
    readonly List<Contact> parted = new(512);
    readonly List<(Contact With, float When)> met = new(512);
    Contact[] book = new Contact[4096],
        lastBook = new Contact[4096]; // whom each body touches, in this pass and the last
    int written;

    public Space()
    {
        for (var i = 0; i < crowds.Length; i++)
            crowds[i] = new();
        World.Current.On(Phase.Contacts, Pass);
        World.Current.ObjectRecycling.Add(TakeBack);
    }

    /// <summary>True while a position that is being set is a step on a way, not a jump.</summary>
    internal bool IsOnTheWay;

    /// <summary>Lets a collider take part.</summary>
    internal void Add(Collider one)
    {
        one.space = this;
        one.crowd = crowds[one.Object.Layer];
        one.slot = one.crowd.Add(one);
        if (one.meets == 0)
            return;
        one.seat = bodies.Count;
        bodies.Add(one);
    }

    /// <summary>Takes a collider out, without telling anybody.</summary>
    internal void Remove(Collider one)
    {
        one.space = null;
        one.life++;
        one.crowd.Remove(one.slot);
        if (one.meets != 0 && one.seat < bodies.Count && bodies[one.seat] == one)
            bodies[one.seat] = null;
    }

    static void TakeBack(SceneObject thing)
    {
        foreach (var part in CollectionsMarshal.AsSpan(thing.components))
            (part as Collider)?.TakeBack();
        for (var i = 0; i < thing.children.Count; i++)
            TakeBack(thing.children[i]);
    }

    /// <summary>
    /// Fills the list with the colliders of a layer that an area touches, in the order in which they appeared.
    /// </summary>
    public void Find(in Area area, int layer, List<Collider> found)
    {
        found.Clear();
        var crowd = crowds[layer];
        var count = crowd.Find(area.X, area.Z, area.Reach);
        CollectionsMarshal.SetCount(found, count);
        var list = CollectionsMarshal.AsSpan(found);
        var who = crowd.Who;
        var slots = crowd.Found;
        if (area.Kind == AreaKind.Disc)
        {
            for (var i = 0; i < list.Length; i++)
                list[i] = who[slots[i]]!;
            return;
        }
        var kept = 0;
        for (var i = 0; i < list.Length; i++)
            if (slots[i] is var slot && area.Touches(crowd.X[slot], crowd.Z[slot], crowd.R[slot]))
                list[kept++] = who[slot]!;
        CollectionsMarshal.SetCount(found, kept);
    }

    // Once a frame while game time runs. Whoever appears meanwhile waits for the next pass.
    void Pass()
    {
        foreach (var crowd in crowds)
            crowd.Tidy();
        var last = 0;
        for (var i = 0; i < bodies.Count; i++)
            if (bodies[i] is { } one && (one.body ??= one.Object.GetInParents<Body>()) != null)
                bodies[one.seat = last++] = one;
        bodies.RemoveRange(last, bodies.Count - last);
        (book, lastBook) = (lastBook, book);
        written = 0;
        for (var i = 0; i < last; i++)
            if (bodies[i] is { } one && Look(one))
                Tell(one);
    }

    // Tells a body its exits, entries and stays. Any callback may end either side, so both are checked before each.
    void Tell(Collider one)
    {
        var life = one.life;
        var body = one.body!;
        for (var i = 0; i < parted.Count; i++)
        {
            if (!parted[i].Lasts && !parted[i].WasTakenBack)
                continue;
            Tell(body, parted[i].Other, Notice.Exit);
            // A body that goes back to its pool in this callback still hears its remaining exits.
            if (one.life != life && one.takenBack != life)
                return;
        }
        if (one.life != life)
            return;
        for (var i = 0; i < met.Count; i++)
        {
            if (!met[i].With.Lasts)
                continue;
            Note(one, met[i].With);
            Tell(body, met[i].With.Other, Notice.Enter);
            if (one.life != life)
                return;
        }
        for (var i = 0; i < one.heldCount; i++)
        {
            ref var contact = ref one.held[one.heldFrom + i];
            if (!contact.Lasts)
                continue;
            Tell(body, contact.Other, Notice.Stay);
            if (one.life != life)
                return;
        }
    }

    void Note(Collider one, Contact with)
    {
        if (written == book.Length)
            Array.Resize(ref book, written * 2);
        book[written++] = with;
        one.held = book;
        one.heldCount++;
    }

    /// <summary>Calls one callback of a body. An exception is logged, and the pass goes on.</summary>
    internal static void Tell(Body body, Collider other, Notice notice)
    {
        try
        {
            switch (notice)
            {
                case Notice.Enter:
                    body.OnEnter(other);
                    break;
                case Notice.Stay:
                    body.OnStay(other);
                    break;
                default:
                    body.OnExit(other);
                    break;
            }
        }
        catch (Exception problem)
        {
            World.Current.Log.Error(body.ToString(), problem);
        }
    }

    // Sorts out who has parted from a body since the last pass and whom it met. False: there is nothing to tell.
    bool Look(Collider one)
    {
        var mine = one.crowd;
        var seat = one.slot;
        float x = mine.X[seat],
            z = mine.Z[seat],
            wayX = x - one.fromX,
            wayZ = z - one.fromZ;
        var reach = mine.R[seat] + one.skin;
        var moved = wayX != 0 || wayZ != 0;
        var touched = 0;
        for (var rest = one.meets; rest != 0; rest &= rest - 1)
        {
            var crowd = crowds[BitOperations.TrailingZeroCount(rest)];
            for (var word = 0; word < crowd.Words; word++)
            {
                var bits = moved
                    ? crowd.Touched(word, one.fromX, one.fromZ, reach, wayX, wayZ)
                    : crowd.Touched(word, x, z, reach);
                crowd.Met[word] = bits;
                touched += BitOperations.PopCount(bits);
            }
        }
        one.fromX = x;
        one.fromZ = z;
        if (touched + one.heldCount == 0)
            return false;

        parted.Clear();
        met.Clear();
        var plain = !moved && one.Kind == AreaKind.Disc; // what was touched above needs no closer look
        var area = plain ? default : one.Area;
        var old = one.held;
        var from = one.heldFrom;
        var count = one.heldCount;
        one.heldFrom = written;
        one.heldCount = 0;
        for (var i = from; i < from + count; i++)
        {
            ref var contact = ref old[i];
            if (!contact.Lasts)
            {
                if (contact.WasTakenBack)
                    parted.Add(contact);
                continue;
            }
            var (crowd, slot) = (contact.Other.crowd, contact.Other.slot);
            ref var bits = ref crowd.Met[slot / Crowd.Word];
            var bit = 1ul << slot;
            var isTouched = (bits & bit) != 0;
            if (isTouched)
                touched--;
            bits &= ~bit;
            // A target that the body only passed on its way has been left behind by now.
            if (isTouched && (plain || area.Touches(crowd.X[slot], crowd.Z[slot], crowd.R[slot] + one.skin)))
                Note(one, contact);
            else
                parted.Add(contact);
        }
        if (touched > 0)
            Meet(one, area, plain, wayX, wayZ);
        return true;
    }

    // Collects the targets that a body has newly met, in the order in which it passed them.
    void Meet(Collider one, in Area area, bool plain, float wayX, float wayZ)
    {
        for (var rest = one.meets; rest != 0; rest &= rest - 1)
        {
            var crowd = crowds[BitOperations.TrailingZeroCount(rest)];
            for (var word = 0; word < crowd.Words; word++)
            for (var bits = crowd.Met[word]; bits != 0; bits &= bits - 1)
            {
                var slot = word * Crowd.Word + BitOperations.TrailingZeroCount(bits);
                // Seen from the area, it is the target that moves, the opposite way.
                var when = plain
                    ? 0
                    : area.Met(crowd.X[slot] + wayX, crowd.Z[slot] + wayZ, crowd.R[slot] + one.skin, -wayX, -wayZ);
                if (when <= 1)
                    Insert(new(crowd.Who[slot]!, crowd.Who[slot]!.life), when);
            }
        }
    }

    void Insert(Contact with, float when)
    {
        met.Add((with, when));
        var list = CollectionsMarshal.AsSpan(met);
        var at = list.Length - 1;
        for (; at > 0 && list[at - 1].When > when; at--)
            list[at] = list[at - 1];
        list[at] = (with, when);
    }
}
