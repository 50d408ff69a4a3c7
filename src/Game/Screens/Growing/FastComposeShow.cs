namespace Game;

/// <summary>What "Merge all" has made: the unique ids of pieces or of pets, as <paramref name="type"/> says.</summary>
public sealed record FastComposeShow(int type, List<int> showList)
{
    /// <summary>The two types: pieces of gear, or pets.</summary>
    public const int OfEquipment = 5,
        OfPets = 8;
}
