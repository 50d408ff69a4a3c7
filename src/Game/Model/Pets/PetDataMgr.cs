using Engine;
using Tables;

namespace Game;

/// <summary>The pets, the one that fights, and their essence.</summary>
public sealed partial class PetDataMgr : Model<PetDataMgr>
{
    /// <summary>What <see cref="GetMaxPetInfo"/> compares.</summary>
    public const int ByLevel = 1,
        ByQuality = 2;

    public sealed class PetRecord
    {
        public int id; // this very pet
        public int petId; // its row in the table
        public int lv;
        public int pieceNum; // essence in it
        public bool isLocked; // safe from merging and dissolving
        public Enums.PetQuality quality;
        public int qualityLv;
        public List<int> skillList = [];
    }

    /// <summary>The fighting pet's power before and after the last change, until it was shown.</summary>
    public sealed class PetPowerChange
    {
        public int before,
            now;
    }

    OrderedDictionary<int, PetRecord> bag = [];

    int curFightId; // 0 for none
    public int GetCurFightPetId => curFightId;
    int petCellNum = 30;
    public int GetPetCellNum => petCellNum;
    int petPieceNum; // essence
    public int GetPetPieceNum => petPieceNum;
    public int addPetNum { get; private set; } // won since the last list
    readonly PetPowerChange powRec = new();

    public PetPowerChange GetPetPowerPecord() => powRec;

    public readonly Signal OnPetPieceRefreshAction = new();
    public readonly Signal OnPetInfoRefreshAction = new();

    // The pet screens raise these for each other.
    public readonly Signal<int> OnPetComposeSelectAction = new();
    public readonly Signal<int> OnPetOperateAction = new();
    public readonly Signal OnComposeSuccessAction = new();

    PetConfig petConfig = null!;
    PetLevelConfig petLevelConfig = null!;

    public PetDataMgr() => LoadingConfig();

    /// <summary>Takes the tables from their holder: at creation, and again whenever they have been replaced.</summary>
    public void LoadingConfig()
    {
        petConfig = Config._petConfig;
        petLevelConfig = Config._petLevelConfig;
    }

    PetInfo? Row(PetRecord pet) => petConfig.GetInfo(pet.petId);

    /// <summary>Whether the server has told of the pets since the start.</summary>
    public bool IsLoaded { get; private set; }

    public void LoadingPetData(Json reply)
    {
        var pets = reply["petBagList"].ById(pet => pet.id, Read);
        var fighting = reply["currentPet"].Int;
        var essence = reply["petCoin"].Int;
        var cells = reply["packageCellNum"].Int;

        bag = pets;
        curFightId = fighting;
        petPieceNum = essence;
        petCellNum = cells;
        addPetNum = 0;
        IsLoaded = true;
        Report("pet_lv", GetMaxPetInfo(ByLevel).ToString());
        Report("pet_max", GetMaxPetInfo(ByQuality).ToString());
        Analytics.SetSuperProperties();
        powRec.now = Power;
        ResetPetPower();
        OnPetPieceRefreshAction.Raise();
    }

    public static PetRecord Read(Json pet) =>
        new()
        {
            id = pet["id"].Int,
            petId = pet["petId"].Int,
            lv = pet["lv"].Int,
            pieceNum = pet["curPetCoin"].Int,
            isLocked = pet["isLock"].Int == 1,
            quality = (Enums.PetQuality)pet["quality"].Int,
            qualityLv = pet["qualityLevel"].Int,
            skillList = pet["skills"].Ints,
        };

    public OrderedDictionary<int, PetRecord> GetAllPet() => bag;

    public PetRecord? GetPetRecord(int id) => bag.GetValueOrDefault(id);

    public PetRecord? GetFightingPet() => GetPetRecord(curFightId);

    public List<int> GetFightingPetSkillList() => GetFightingPet()?.skillList ?? [];

    int Power => GetFightingPet() is { } pet && Row(pet) is { } row ? row.Power(pet.lv) : 0;

    /// <summary>The highest level (<see cref="ByLevel"/>) or quality among the pets; at least 1.</summary>
    public int GetMaxPetInfo(int typeId) =>
        bag.Values.Select(pet => typeId == ByLevel ? pet.lv : (int)pet.quality).Append(1).Max();

    /// <summary>The free places of the bag; below 0 when more pets were won than there is room for.</summary>
    public int ResidueCellNum() => petCellNum - bag.Count - addPetNum;

    /// <summary>Whether a pet was won that the player has not looked at yet.</summary>
    public bool IsAddNewPet
    {
        get => Save.isAddNewPet;
        set
        {
            Save.isAddNewPet = value;
            Save.SaveData();
        }
    }

    /// <summary>Notes a won pet. It enters the bag with the next list.</summary>
    public void AddPet(int petId, int num)
    {
        if (petConfig.GetInfo(petId) is { } row)
            Account.NewAvatarIdCheckIn(AvatarLock.Pet, row.formId);
        IsAddNewPet = true;
        addPetNum += num;
    }

    public void AddPetPiece(int num, string scene_id)
    {
        petPieceNum = Add(petPieceNum, num);
        Report("essence", petPieceNum);
        Analytics.DoStatistics_PetPieceChange(num, petPieceNum, scene_id);
        OnPetPieceRefreshAction.Raise();
    }

    void Changed()
    {
        powRec.now = Power;
        OnPetInfoRefreshAction.Raise();
    }

    /// <summary>Forgets the last change of power, once it has been shown.</summary>
    public void ResetPetPower() => powRec.before = powRec.now;

    public void FightUp(int id)
    {
        if (!bag.ContainsKey(id))
            return;
        curFightId = id;
        Changed();
    }

    public void FightDown(int id)
    {
        curFightId = 0;
        Changed();
    }

    /// <summary>Locks the pet, or unlocks it if it is locked.</summary>
    public void LockedPet(int id)
    {
        if (GetPetRecord(id) is not { } pet)
            return;
        pet.isLocked = !pet.isLocked;
        Changed();
    }

    public void LevelUp(int id, int lv)
    {
        if (GetPetRecord(id) is not { } pet)
            return;
        pet.lv = lv;
        OnPetPieceRefreshAction.Raise();
        Changed();
        Report("pet_lv", GetMaxPetInfo(ByLevel).ToString());
    }

    public void ResettingPet(int onlyId)
    {
        if (GetPetRecord(onlyId) is not { } pet)
            return;
        pet.lv = 1;
        Changed();
    }

    /// <summary>Gives a pet the skills that a refining drew.</summary>
    public void Reflining(int onlyId, List<int> skills)
    {
        if (GetPetRecord(onlyId) is not { } pet)
            return;
        pet.skillList = skills;
        Changed();
    }

    /// <summary>Takes dissolved pets out of the bag. The refund comes with the reply's items.</summary>
    public void Decompose(List<int> list) => list.ForEach(WritePetRecord_Spend);

    public void WritePetRecord_Spend(int id) => bag.Remove(id);

    public void WritePetRecord_Add(PetRecord record)
    {
        bag[record.id] = record;
        powRec.now = Power;
    }

    /// <summary>Opens a place of the bag, despite the name, if it is the next one.</summary>
    public void LockedCell(int cellId)
    {
        if (cellId == petCellNum + 1)
            petCellNum = cellId;
    }
}
