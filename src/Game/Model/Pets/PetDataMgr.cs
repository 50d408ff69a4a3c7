using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The pets, the one that fights, and their essence.</summary>
public sealed partial class PetDataMgr : Model<PetDataMgr>
{
    /// <summary>What <see cref="GetMaxPetInfo"/> compares.</summary>
    public const int ByLevel = 1,
        ByQuality = 2;

    /// <summary>One pet that the player owns.</summary>
    public sealed class PetRecord
    {
        /// <summary>The unique id of this very pet.</summary>
        public int id;

        /// <summary>Its template: the row in PetConfig.tsv.</summary>
        public int petId;

        /// <summary>Its level, from 1.</summary>
        public int lv;

        public int pieceNum; // always 0

        /// <summary>Whether the player keeps it safe from merging and dissolving.</summary>
        public bool isLocked;

        public Enums.PetQuality quality;
        public int qualityLv;

        /// <summary>Its passive skills, as rows of PetSkillConfig.tsv.</summary>
        public List<int> skillList = [];
    }

    /// <summary>The fighting pet's power before and after the last change, until it was shown.</summary>
    public sealed class PetPowerChange
    {
        /// <summary>The power that was last shown, and the present one.</summary>
        public int before,
            now;
    }

    OrderedDictionary<int, PetRecord> bag = [];

    int curFightId; // 0 for none

    /// <summary>The unique id of the fighting pet; 0 for none.</summary>
    public int GetCurFightPetId => curFightId;

    int petCellNum = 30;

    /// <summary>How many places of the bag are open.</summary>
    public int GetPetCellNum => petCellNum;

    int petPieceNum;

    /// <summary>The balance of essence.</summary>
    public int GetPetPieceNum => petPieceNum;

    public int addPetNum { get; private set; } // won since the last list
    readonly PetPowerChange powRec = new();

    /// <summary>The change of the fighting pet's power that is still to be shown.</summary>
    public PetPowerChange GetPetPowerPecord() => powRec;

    /// <summary>Raised when the essence has changed.</summary>
    public readonly Signal OnPetPieceRefreshAction = new();

    /// <summary>Raised when a pet's level, lock or skills have changed, or another one fights.</summary>
    public readonly Signal OnPetInfoRefreshAction = new();

    /// <summary>Tells the refining dialog the unique id of the pet that was picked for it.</summary>
    public readonly Signal<int> OnPetComposeSelectAction = new();

    /// <summary>Tells the pets page the unique id of a pet whose dialog has closed.</summary>
    public readonly Signal<int> OnPetOperateAction = new();

    /// <summary>Tells the pets page that pets were merged.</summary>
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

    /// <summary>Replaces pets, essence and places with the server's.</summary>
    public void LoadingPetData(Json reply)
    {
        var pets = reply.As<GetPetDataReply>();
        bag = pets.petBagList.Select(Read).ById(pet => pet.id);
        curFightId = pets.currentPet;
        petPieceNum = pets.petCoin;
        petCellNum = pets.packageCellNum;
        addPetNum = 0;
        IsLoaded = true;
        Report("pet_lv", GetMaxPetInfo(ByLevel).ToString());
        Report("pet_max", GetMaxPetInfo(ByQuality).ToString());
        Analytics.SetSuperProperties();
        powRec.now = Power;
        ResetPetPower();
        OnPetPieceRefreshAction.Raise();
    }

    static PetRecord Read(OwnedPet pet) =>
        new()
        {
            id = pet.id,
            petId = pet.petId,
            lv = pet.lv,
            pieceNum = pet.curPetCoin,
            isLocked = pet.isLock == 1,
            quality = (Enums.PetQuality)pet.quality,
            qualityLv = pet.qualityLevel,
            skillList = pet.skills,
        };

    /// <summary>All pets by their unique ids.</summary>
    public OrderedDictionary<int, PetRecord> GetAllPet() => bag;

    /// <summary>The pet of a unique id, if the bag has it.</summary>
    public PetRecord? GetPetRecord(int id) => bag.GetValueOrDefault(id);

    /// <summary>The pet that fights, if one does.</summary>
    public PetRecord? GetFightingPet() => GetPetRecord(curFightId);

    /// <summary>The passive skills of the fighting pet; empty without one.</summary>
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

    /// <summary>Changes the essence, up or down. The reason tag goes to the analytics.</summary>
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

    /// <summary>Makes this pet the one that fights.</summary>
    public void FightUp(int id)
    {
        if (!bag.ContainsKey(id))
            return;
        curFightId = id;
        Changed();
    }

    /// <summary>Lets no pet fight, whichever id is given.</summary>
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
        pet.lv = Math.Max(pet.lv, lv); // an answer that comes late tells of a lower one
        OnPetPieceRefreshAction.Raise();
        Changed();
        Report("pet_lv", GetMaxPetInfo(ByLevel).ToString());
    }

    /// <summary>Puts a pet back to level 1. <see cref="BookRefund"/> grants its essence.</summary>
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
