using Protocol;
using Tables;

namespace Server;

/// <summary>A piece as the game reads it. "id" is its own number, "equipmentId" what it is.</summary>
public sealed class Piece
{
    public int id,
        equipmentId,
        lv = 1;
    public bool isWear;
}

/// <summary>The bag of gear.</summary>
public sealed class EquipmentState
{
    public List<Piece> Pieces = [];
    public List<int> Trials = []; // trial pieces bought for good
}

/// <summary>Today's piece on trial, 0 for none, and whether a run has used it.</summary>
public sealed class TrialToday
{
    public int Piece;
    public bool IsUsed;
}

/// <summary>The pieces the hero wears, their levels and their merging.</summary>
public sealed class Equipment(Player player) : Feature(player), ISells
{
    const int Slots = 6;

    List<Piece> Pieces => player.Get<EquipmentState>().Pieces;
    TrialToday Today => player.Daily<TrialToday>();

    EquipmentInfo Row(Piece piece) => Known(Tables._equipmentConfig.GetInfo(piece.equipmentId));

    Piece Find(int id) => Known(Pieces.Find(piece => piece.id == id));

    /// <summary>The bag, for the sign-in.</summary>
    internal List<Piece> All() => Pieces;

    /// <summary>Grants a new piece of that template.</summary>
    internal void Add(int equipmentId)
    {
        Known(Tables._equipmentConfig.GetInfo(equipmentId));
        Pieces.Add(new Piece { id = player.NewId(), equipmentId = equipmentId });
    }

    public object GetEquipmentData() => new { equipmentList = Pieces };

    public object Equipment_LevelUpOrDecompose(int type, int id)
    {
        var piece = Find(id);
        if (type == GearLevelChange.Reset)
        {
            Require(piece.lv > 1, ServerError.NothingToDo);
            var refund = Bag.Gain(Costs(piece));
            piece.lv = 1;
            return new { items = refund, addLv = 0 };
        }

        Require(type is GearLevelChange.Once or GearLevelChange.ToTheTop, ServerError.Unreadable);
        var before = piece.lv;
        var paid = new Dictionary<int, int>();
        while (piece.lv < Row(piece).maxLevel && (type == GearLevelChange.ToTheTop || piece.lv == before))
        {
            var step = Step(piece, piece.lv);
            if (piece.lv > before && step.Any(cost => Bag.Have(cost.id) < cost.num))
                break;
            foreach (var cost in step)
            {
                Bag.Pay(cost.id, cost.num);
                paid[cost.id] = paid.GetValueOrDefault(cost.id) + cost.num;
            }
            piece.lv++;
        }
        Require(piece.lv > before, ServerError.Limit);
        Progress.Count(TaskKind.EquipmentLevels, piece.lv - before);
        return new { items = paid.Select(cost => new IdNum(cost.Key, cost.Value)), addLv = piece.lv - before };
    }

    // The step up from a level costs blueprints of the piece's slot, and gold.
    IdNum[] Step(Piece piece, int level)
    {
        var grade = Known(Tables._equipmentGradeConfig.GetInfo(level));
        return [new((int)Row(piece).type, grade.drawingNum), new(Item.Gold, grade.goldNum)];
    }

    // Sums up what the levels of these pieces have cost.
    List<IdNum> Costs(params IEnumerable<Piece> pieces) =>
        ItemLists.Sum(
            pieces.SelectMany(piece => Enumerable.Range(1, piece.lv - 1).SelectMany(level => Step(piece, level)))
        );

    // The list names the piece of every slot, or 0 for an empty one.
    public object? Equipment_Wear(int[] wearList)
    {
        Require(wearList.Length == Slots, ServerError.Unreadable);
        var worn = new HashSet<Piece>();
        for (var slot = 0; slot < Slots; slot++)
        {
            if (wearList[slot] == 0)
                continue;
            var piece = Find(wearList[slot]);
            Require((int)Row(piece).type == Item.FirstBlueprint + slot, ServerError.Impossible);
            worn.Add(piece);
        }
        foreach (var piece in Pieces)
            piece.isWear = worn.Contains(piece);
        return null;
    }

    public object Equipment_Compose(int master, int[] materials)
    {
        var main = Find(master);
        var others = materials.Select(Find).ToList();
        var row = Row(main);
        Require(others.Distinct().Count() == others.Count && !others.Contains(main), ServerError.Impossible);
        Require(
            others.Count == row.MaterialsNeeded && others.ConvertAll(Row).TrueForAll(row.TakesIn),
            ServerError.WrongState
        );
        return Merged([(main, others)]);
    }

    // Merges every three of a kind. What comes of them is not merged again.
    public object Equipment_FastCompose()
    {
        var triples = Pieces
            .Where(piece => Row(piece).IsPlain)
            .GroupBy(piece => piece.equipmentId)
            .SelectMany(kind => kind.OrderByDescending(piece => piece.isWear).Chunk(3))
            .Where(triple => triple.Length == 3)
            .Select(triple => (triple[0], triple[1..].ToList()))
            .ToList();
        Require(triples.Count > 0, ServerError.NothingToDo);
        return Merged(triples);
    }

    object Merged(List<(Piece Main, List<Piece> Others)> merges)
    {
        var used = merges.SelectMany(merge => merge.Others).ToList();
        var refund = Bag.Gain(Costs(used));
        Pieces.RemoveAll(used.Contains);
        foreach (var (main, _) in merges)
            Known(Tables._equipmentConfig.GetInfo(++main.equipmentId), ServerError.Limit);
        Progress.Count(TaskKind.Merges, merges.Count);
        return new
        {
            addItems = refund,
            consumeList = used.ConvertAll(piece => new { piece.id }),
            levelUpList = merges.ConvertAll(merge => merge.Main),
        };
    }

    // Lends a strong piece for the next run, once a day.
    public object TryEquipment(int id)
    {
        Known(Tables._TryEpqtConfig.GetInfoByEquipment(id));
        Require(Today.Piece == 0, ServerError.NothingToDo);
        Require(!player.Get<EquipmentState>().Trials.Contains(id), ServerError.WrongState);
        Today.Piece = id;
        Progress.Count(TaskKind.Videos);
        return new { eqtId = id };
    }

    /// <summary>Counts today's piece on trial as used, if there is one.</summary>
    internal void UseTrial() => Today.IsUsed |= Today.Piece != 0;

    /// <summary>Today's trial, for the sign-in.</summary>
    internal object Trial() =>
        new
        {
            eqtId = Today.Piece,
            isUse = Today.IsUsed ? 1 : 0,
            eqtList = player.Get<EquipmentState>().Trials,
        };

    Offer? ISells.Offer(int payId)
    {
        if (
            Tables._TryEpqtConfig.Rows.Find(row => row.payId_normal == payId || row.payId_discount == payId)
            is not { } trial
        )
            return null;
        var owned = player.Get<EquipmentState>().Trials;
        return new Offer([new(trial.equipId, 1)], WhyNot(), Paid: () => owned.Add(trial.equipId));

        int WhyNot()
        {
            if (owned.Contains(trial.equipId))
                return ServerError.Limit;
            // The lower price is for the piece that the player has tried today.
            return payId == trial.payId_discount && Today.Piece != trial.equipId ? ServerError.WrongState : 0;
        }
    }
}
