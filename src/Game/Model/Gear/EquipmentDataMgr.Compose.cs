using Tables;

namespace Game;

// Which pieces can be merged, raised or worn instead of others.
public partial class EquipmentDataMgr
{
    /// <summary>Whether the second piece can be merged into the first.</summary>
    public bool IsCheckCompose(int mainOnlyId, int checkOnlyId) =>
        bag.TryGetValue(mainOnlyId, out var main)
        && bag.TryGetValue(checkOnlyId, out var other)
        && Row(main) is { } row
        && TakesIn(row, other);

    bool TakesIn(EquipmentInfo main, EquipmentData other) => Row(other) is { } row && main.TakesIn(row);

    /// <summary>Whether the bag holds enough material to merge this piece.</summary>
    public bool IsCheckEquipmentCompose(int onlyIndex)
    {
        if (!bag.TryGetValue(onlyIndex, out var main) || Row(main) is not { } row)
            return false;
        var needed = row.MaterialsNeeded;
        return bag.Values.Where(piece => piece != main && TakesIn(row, piece)).Take(needed).Count() == needed;
    }

    /// <summary>The template that an empty place for this piece's material shows.</summary>
    public int GetEquipmentComposeMaterial(int mainEquipment)
    {
        if (config.GetInfo(mainEquipment) is not { } main)
            return mainEquipment;
        return main.TakesBasePiece
            ? config.GetInfo(main.type, main.bodyIndex, main.quality, 0)?.equipmentId ?? mainEquipment
            : mainEquipment;
    }

    /// <summary>Whether the bag holds three of a kind below purple.</summary>
    public bool IsCheckFastCompose() =>
        bag
            .Values.GroupBy(piece => piece.equipmentIndex)
            .Any(kind => kind.Count() >= 3 && Row(kind.First()) is { IsPlain: true });

    /// <summary>Whether any piece of the bag can be merged.</summary>
    public bool IsCheckCompose() => bag.Keys.Any(IsCheckEquipmentCompose);

    /// <summary>Whether this template is better than what is worn in its slot.</summary>
    public bool IsCheckEquipmentWearHigh(int equipmentId) =>
        config.GetInfo(equipmentId) is { } piece
        && (Worn(piece.type) is not { } worn || Row(worn)!.qualityIndex < piece.qualityIndex);

    /// <summary>
    /// Whether a worn piece can be raised, something can be merged, or a better piece lies in the bag.
    /// </summary>
    public bool IsCheckRedPoint() =>
        bag.Values.Any(piece => piece.isWear && CanLevelUp(piece))
        || IsCheckCompose()
        || bag.Values.Any(piece => !piece.isWear && IsCheckEquipmentWearHigh(piece.equipmentIndex));

    /// <summary>Whether the piece is below its highest level and the next one can be paid for.</summary>
    public bool CanLevelUp(EquipmentData piece) =>
        Row(piece) is { } row
        && piece.level < row.maxLevel
        && gradeConfig.GetInfo(piece.level) is { } cost
        && GetDrawingNumber((int)row.type) >= cost.drawingNum
        && Currencies.GetCurrencyByType(Enums.CurrencyType.Gold) >= cost.goldNum;
}
