using Protocol;
using Tables;

namespace Server;

/// <summary>A pet. "id" is its own number, "petId" what it is.</summary>
public sealed class Pet
{
    public int id,
        petId,
        lv = 1,
        curPetCoin,
        isLock,
        quality,
        qualityLevel;
    public List<int> skills = [];
}

/// <summary>The bag of pets.</summary>
public sealed class PetsState
{
    public List<Pet> Pets = [];
    public int Fighting; // the unique id of the fighting pet; 0 for none
    public int MoreCells;
    public Dictionary<int, List<int>> Before = []; // skills from before the last refining, by pet
}

/// <summary>The pet bag: levels, merging, passive skills.</summary>
public sealed class Pets(Player player) : Feature(player)
{
    PetsState State => player.Get<PetsState>();
    int Cells => Common.startPackageCellNum + State.MoreCells;

    PetInfo Row(Pet pet) => Known(Tables._petConfig.GetInfo(pet.petId));

    Pet Find(int id) => Known(State.Pets.Find(pet => pet.id == id));

    /// <summary>Ends the command unless the bag has room for so many more pets.</summary>
    internal void NeedRoom(int pets) => Require(State.Pets.Count + pets <= Cells, ServerError.Limit);

    /// <summary>Grants a new pet of that template, with its skills drawn.</summary>
    internal void Add(int petId)
    {
        var pet = new Pet { id = player.NewId() };
        Become(pet, petId);
        State.Pets.Add(pet);
        Progress.Count(TaskKind.Pets);
        new Profile(player).OwnFor(AvatarLock.Pet, Row(pet).formId);
    }

    void Become(Pet pet, int petId)
    {
        var row = Known(Tables._petConfig.GetInfo(petId), ServerError.Limit);
        pet.petId = petId;
        pet.quality = (int)row.quality;
        pet.qualityLevel = row.childQua;
        while (pet.skills.Count < row.skillNum)
            pet.skills.Add(NewSkill(pet.skills));
    }

    // No pet knows the same thing twice.
    int NewSkill(List<int> known)
    {
        var types = known.Select(skill => Tables._petSkillConfig.GetInfo(skill)?.skillTypeId).ToHashSet();
        return Random
            .Pick(
                Tables._petSkillConfig.Rows.FindAll(skill => !types.Contains(skill.skillTypeId)),
                skill => skill.weight
            )
            .index;
    }

    int Essence(Pet pet) => Tables._petLevelConfig.EssenceIn(pet.lv);

    public GetPetDataReply GetPetData() =>
        new(State.Fighting, Bag.Have(Item.Essence), Cells, State.Pets.ConvertAll(Show));

    static OwnedPet Show(Pet pet) =>
        new(pet.id, pet.petId, pet.lv, pet.curPetCoin, pet.isLock, pet.quality, pet.qualityLevel, pet.skills);

    // Nothing may be used up that is locked, fights, or is named twice.
    List<Pet> Expendable(int[] ids)
    {
        var pets = ids.Select(Find).ToList();
        Require(
            pets.Count > 0
                && pets.Distinct().Count() == pets.Count
                && pets.All(pet => pet.isLock == 0 && pet.id != State.Fighting),
            ServerError.WrongState
        );
        return pets;
    }

    public ItemsReply PetDecompose(int[] petIds)
    {
        var pets = Expendable(petIds);
        State.Pets.RemoveAll(pets.Contains);
        return new(Bag.Gain(Item.Essence, pets.Sum(pet => Row(pet).decomposePiece + Essence(pet))));
    }

    public PetLevelUpReply PetLevelUp(int petId)
    {
        var pet = Find(petId);
        Require(pet.lv < Row(pet).lvLimit, ServerError.Limit);
        var price = Bag.Pay(Item.Essence, Known(Tables._petLevelConfig.GetInfo(pet.lv + 1)).pieceValue);
        pet.lv++;
        return new(pet.lv, Bag.Have(Item.Essence), [price]);
    }

    public PetComposeReply PetCompose(int mainPetId, int[] mergePetIds)
    {
        var main = Find(mainPetId);
        var others = Expendable(mergePetIds);
        var row = Row(main);
        Require(!others.Contains(main) && others.Count == row.composeMats[1], ServerError.WrongState);
        Require(others.ConvertAll(Row).TrueForAll(row.TakesIn), ServerError.WrongState);
        var essence = Merge(main, others);
        return new(essence, Show(main));
    }

    int Merge(Pet main, List<Pet> others)
    {
        Become(main, main.petId + 1);
        State.Pets.RemoveAll(others.Contains);
        Progress.Count(TaskKind.Merges);
        var essence = others.Sum(Essence);
        Bag.Gain([new IdNum(Item.Essence, essence)]);
        return essence;
    }

    /// <summary>Three of a kind become one, again and again. What is locked or fights is never used up.</summary>
    public PetFastComposeReply PetFastCompose()
    {
        var essence = 0;
        var merged = new List<int>();
        var changed = new HashSet<Pet>();
        while (NextTriple() is { } triple)
        {
            essence += Merge(triple[0], triple[1..]);
            changed.Add(triple[0]);
            merged.AddRange(triple[1..].ConvertAll(pet => pet.id));
        }
        Require(merged.Count > 0, ServerError.NothingToDo);
        return new(essence, merged, [.. changed.Where(State.Pets.Contains).Select(Show)]);
    }

    List<Pet>? NextTriple() =>
        State
            .Pets.Where(pet => pet.isLock == 0 && pet.quality <= (int)Enums.PetQuality.Blue)
            .GroupBy(pet => pet.petId)
            .Where(kind => kind.Count() >= 3)
            .Select(kind =>
                kind.OrderByDescending(pet => pet.id == State.Fighting).ThenByDescending(pet => pet.lv).Take(3).ToList()
            )
            .FirstOrDefault();

    public EmptyReply PetLockedChange(int id, int isLock)
    {
        Require(isLock is 0 or 1, ServerError.Unreadable);
        Find(id).isLock = isLock;
        return new();
    }

    public EmptyReply PetFightChange(int id)
    {
        State.Fighting = id == 0 ? 0 : Find(id).id;
        return new();
    }

    public OpenPetCellReply OpenPetCell()
    {
        Require(Cells < Common.limitPackageCellNum, ServerError.Limit);
        var price = Bag.Pay(Common.lockCellPrice.itemId, Common.lockCellPrice.number);
        State.MoreCells++;
        return new([price]);
    }

    /// <summary>Draws the pet's passive skills anew. The locked ones stay in their places.</summary>
    public PetSkillRefiningReply PetSkillRefining(int petId, int[] locked)
    {
        var pet = Find(petId);
        Require(
            locked.Distinct().Count() == locked.Length
                && locked.All(pet.skills.Contains)
                && locked.Length < pet.skills.Count,
            ServerError.WrongState
        );
        List<IdNum> costs = [Bag.Pay(Common.rafiningGoldPay.itemId, Common.rafiningGoldPay.number)];
        if (locked.Length > 0)
            costs.Add(Bag.Pay(Item.Diamonds, Common.RefiningPrice(locked.Length)));

        State.Before[pet.id] = pet.skills;
        var known = locked.ToList();
        pet.skills = pet.skills.ConvertAll(skill =>
        {
            if (locked.Contains(skill))
                return skill;
            known.Add(NewSkill(known));
            return known[^1];
        });
        return new(costs, pet.skills);
    }

    public EmptyReply PetRefliningResetting(int petId)
    {
        var pet = Find(petId);
        Require(State.Before.Remove(pet.id, out var before), ServerError.NothingToDo);
        pet.skills = before!;
        return new();
    }

    public PetResettingReply PetResetting(int petId)
    {
        var pet = Find(petId);
        Require(pet.isLock == 0, ServerError.WrongState);
        Require(pet.lv > 1, ServerError.NothingToDo);
        var essence = Essence(pet);
        pet.lv = 1;
        Bag.Gain([new IdNum(Item.Essence, essence)]);
        return new(essence);
    }
}
