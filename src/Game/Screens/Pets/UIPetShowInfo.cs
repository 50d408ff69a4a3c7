using Engine;
using Tables;

namespace Game;

/// <summary>The card of an owned pet: let it fight, raise, reset, lock, merge or refine it.</summary>
public sealed class UIPetShowInfo : Component
{
    const float EffectSeconds = 1.5f;
    const string levelUpClip = "petup";

    public UIPetCard card;
    public Element target,
        lockedGo_Open,
        lockedGo_Close,
        btnGo_FightUp,
        btnGo_FightDown,
        levelUpGo,
        levelUpGradeGo,
        levelFullGo,
        decomposeImage,
        effectGo;
    public Label autoSkillText_name,
        autoSkillText_des,
        levelUpPieceText;
    public Picture autoSkillImage;
    public List<UIPetSkillItem> skillList;
    public UISkillDesHint desHintGo;

    [NonSerialized]
    int m_Id;

    [NonSerialized]
    PetLevelUpDlg levelUpDlg;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    PetDataMgr.PetRecord? m_PetRecord => Pets.GetPetRecord(m_Id);

    protected override void Enabled()
    {
        Hear(Pets.OnPetInfoRefreshAction, RefreshInfo);
        // The tree opens over this card when essence is short, and what is picked there changes the price line.
        Hear(Pets.OnPetPieceRefreshAction, RefreshInfo);
    }

    /// <summary>Shows a pet. <paramref name="petId"/> is its unique id, not its template.</summary>
    public void InitPetData(int petId, PetLevelUpDlg dlg)
    {
        m_Id = petId;
        levelUpDlg = dlg;
        effectGo.Hide();
        desHintGo.Object.Hide();
        RefreshInfo();
    }

    void RefreshInfo()
    {
        if (m_PetRecord is not { } pet || pet.Row() is not { } row)
            return;
        card.Show(pet);
        target.ShowQuality((int)row.quality, card.nameText);
        lockedGo_Open.Shown = !pet.isLocked;
        lockedGo_Close.Shown = pet.isLocked;
        var isFightUp = Pets.GetCurFightPetId == m_Id;
        btnGo_FightUp.Shown = !isFightUp;
        btnGo_FightDown.Shown = isFightUp;
        RefreshDecompose();
        var isFull = pet.lv >= row.lvLimit;
        levelUpGo.Shown = !isFull;
        levelUpGradeGo.Shown = isFull && !row.IsHighest();
        levelFullGo.Shown = isFull && row.IsHighest();
        levelUpPieceText.ShowCost(Pets.GetPetPieceNum, PetRows.LevelCost(pet.lv + 1));
        if (Config._PetAtkSkillConfig.GetInfo(row.audioSkillId) is { } attack)
        {
            autoSkillText_name.TextId = attack.m_nameId;
            autoSkillText_des.TextId = attack.m_desId;
            autoSkillImage.Sprite = attack.iconName;
        }
        UIPetSkillItem.ShowAll(skillList, pet.skillList, ShowDesHint);
    }

    void RefreshDecompose() => decomposeImage.Shown = m_PetRecord is { lv: > 1, isLocked: false };

    void ShowDesHint(UIMgr.DescribeClassHigh dc) => desHintGo.SetHint(dc);

    void Ask(Func<Component, Action<Json>, WebRequest> send, Action<Json> book, Action? ifOpen = null)
    {
        if (m_Id != 0)
            claim.Send(send, book, ifOpen);
    }

    public void Btn_OnFightUpClick() => Fight(m_Id);

    public void Btn_OnFightDownClick() => Fight(0);

    void Fight(int id) =>
        Ask(
            (host, cb) => Send.PetFightChange(host, cb, id),
            _ =>
            {
                if (id == 0)
                    Pets.FightDown(0);
                else
                    Pets.FightUp(id);
            },
            levelUpDlg.Btn_OnCloseClick
        );

    public void Btn_OnLevelUpClick()
    {
        if (m_PetRecord is not { } pet)
            return;
        if (Pets.GetPetPieceNum < PetRows.LevelCost(pet.lv + 1))
        {
            Screens.ShowDlg(UIDlgId.Tree);
            return;
        }
        Ask(
            (host, cb) => Send.PetLevelUp(host, cb, pet.id),
            reply =>
            {
                var level = Pets.BookLevelUp(pet.id, reply);
                Analytics.DoStatistics_PetLevelUp(pet.id.ToString(), level.ToString());
                if (!IsActive)
                    return;
                Sounds.PlayerSoundEffect(levelUpClip, 1);
                this.Flash(effectGo, EffectSeconds, TimeKind.Game);
                if (Guides.CurGuideStep == Enums.GuideStepEnum.PetInfo_LevelUp)
                    Finger.Point(Enums.GuideStepEnum.PetInfo_FightUp);
            }
        );
    }

    public void Btn_OnDecomposeClick()
    {
        if (m_PetRecord is not { lv: > 1, isLocked: false } pet)
            return;
        Screens.ShowTip(
            UITipId.PetDecomposeCheck,
            Params.Factory.Create(
                new PetDecomposeCheckParam(
                    pet.id,
                    () =>
                    {
                        Pets.ResettingPet(pet.id);
                        Analytics.DoStatistics_PetResetting(pet.id.ToString());
                    }
                )
            )
        );
    }

    public void Btn_OnLockedClick() => Lock(1);

    public void Btn_OnOpenLockedClick() => Lock(0);

    void Lock(int isLock)
    {
        var id = m_Id;
        Ask((host, cb) => Send.PetLockedChange(host, cb, id, isLock), _ => Pets.LockedPet(id));
    }

    public void Btn_OnLevelUpGradeClick()
    {
        levelUpDlg.Btn_OnCloseClick();
        Screens.ShowDlg(UIDlgId.PetCompose);
    }

    public void Btn_OnRefiningClick() => Screens.ShowDlg(UIDlgId.Refining, Params.Factory.Create(m_Id));
}
