using Engine;
using Tables;

namespace Game;

// One pet and all that can be done with it.
public sealed class UIPetShowInfo : Component
{
    const float EffectSeconds = 1.5f;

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

    [NonSerialized]
    WebRequest request = WebRequest.None;

    PetDataMgr.PetRecord? Pet => Pets.GetPetRecord(m_Id);

    protected override void Enabled() => Hear(Pets.OnPetInfoRefreshAction, RefreshInfo);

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
        if (Pet is not { } pet || pet.Row() is not { } row)
            return;
        card.Show(pet);
        target.ShowQuality((int)row.quality, card.nameText);
        lockedGo_Open.Shown = !pet.isLocked;
        lockedGo_Close.Shown = pet.isLocked;
        var isFightUp = Pets.GetCurFightPetId == m_Id;
        btnGo_FightUp.Shown = !isFightUp;
        btnGo_FightDown.Shown = isFightUp;
        decomposeImage.Shown = pet is { lv: > 1, isLocked: false };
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
        UIPetSkillItem.ShowAll(skillList, pet.skillList, desHintGo.SetHint);
    }

    // Booked in any case; what the player still looks at follows.
    void Ask(Func<Action<Json>, WebRequest> send, Action<Json> book)
    {
        if (m_Id != 0 && !request.IsRunning)
            request = send(book);
    }

    public void Btn_OnFightUpClick() => Fight(m_Id);

    public void Btn_OnFightDownClick() => Fight(0);

    void Fight(int id) =>
        Ask(
            cb => Send.PetFightChange(Host, cb, id),
            _ =>
            {
                if (id == 0)
                    Pets.FightDown(0);
                else
                    Pets.FightUp(id);
                if (IsActive)
                    levelUpDlg.Btn_OnCloseClick();
            }
        );

    public void Btn_OnLevelUpClick()
    {
        if (Pet is not { } pet)
            return;
        if (Pets.GetPetPieceNum < PetRows.LevelCost(pet.lv + 1))
        {
            Screens.ShowDlg(UIDlgId.Tree);
            return;
        }
        Ask(
            cb => Send.PetLevelUp(Host, cb, pet.id),
            reply =>
            {
                var level = reply["lv"].Int;
                Items.Spend(reply["consumeItems"], "PetLevelUp");
                Pets.LevelUp(pet.id, level);
                Analytics.DoStatistics_PetLevelUp(pet.id.ToString(), level.ToString());
                if (!IsActive)
                    return;
                Sounds.PlayerSoundEffect("petup", 1);
                this.Flash(effectGo, EffectSeconds, TimeKind.Game);
                if (Guides.CurGuideStep == Enums.GuideStepEnum.PetInfo_LevelUp)
                    Finger.Point(Enums.GuideStepEnum.PetInfo_FightUp);
            }
        );
    }

    public void Btn_OnDecomposeClick()
    {
        if (Pet is not { lv: > 1, isLocked: false } pet)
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
        Ask(cb => Send.PetLockedChange(Host, cb, id, isLock), _ => Pets.LockedPet(id));
    }

    public void Btn_OnLevelUpGradeClick()
    {
        levelUpDlg.Btn_OnCloseClick();
        Screens.ShowDlg(UIDlgId.PetCompose);
    }

    public void Btn_OnRefiningClick() => Screens.ShowDlg(UIDlgId.Refining, Params.Factory.Create(m_Id));
}
