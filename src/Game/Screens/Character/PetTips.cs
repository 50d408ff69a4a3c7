/*
 * Pop-up screens for pets: the rules, a full store, the result of a merge, the reset of a pet and
 * the choice of one. They do not call each other; those that show a pet get its id from their
 * caller and look up the rest in PetDataMgr and the tables. The reset waits for the server's reply
 * before it grants anything, and the picker hands its choice on by raising
 * OnPetComposeSelectAction.
 */
using Engine;
using Tables;

namespace Game;

// Rules of dissolving (1) or of levels (2).
public sealed class PetRuleTip : ScreenCycle
{
    public Element decomposeGo, levelUpGo;

    protected override void SetParams(Params param) => (decomposeGo.Shown, levelUpGo.Shown) = (param.GetInt() == 1, param.GetInt() == 2);
}

// No room for another pet.
public sealed class PetCellResidueTip : ScreenCycle
{
    public void Btn_OnGoPetPanelClick()
    {
        // Clears the screen of open dialogs and tips before the menu bar switches to the Pet
        // panel.
        UIMgr.Instance.HideAllDlgAndTip();
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Pet);
    }
}

// A merged pet and what the step has brought.
public sealed class PetComposeSuccessTip : ScreenCycle
{
    const int PowerText = 4010000, NoSkillText = 6403022;

    public UIPetItem m_Item;
    public Label nameText, nameTitleText, levelText_Before, levelText_Now, attributeText, attributeText_Before, attributeText_Now, entryText;
    public UIPetSkillItem skillItem;

    protected override void Enabled() => SoundSys.Instance.PlayerSoundEffect("merge", 1);

    protected override void SetParams(Params param)
    {
        var tables = ConfigAssetsMgr.Instance;
        // The row whose petId is one lower counts as the state before the merge: 12 is compared
        // with 11. Successive steps therefore need successive ids. If the pet, its row or that
        // earlier row is missing, nothing is filled in.
        if (PetDataMgr.Instance.GetPetRecord(param.GetInt()) is not { } pet || pet.Row() is not { } now || tables._petConfig.GetInfo(now.petId - 1) is not { } before) return;
        nameText.TextId = now.nameId;
        nameTitleText.Text = EquipmentDataMgr.Instance.GetEquipmentTitleName((int)now.quality, now.childQua);
        nameText.Tint = nameTitleText.Tint = SpriteResoursControl.Instance.GetEquipmentColor((Enums.EquipmentQuality)now.quality);
        m_Item.InitData(pet.id);
        (levelText_Before.Text, levelText_Now.Text) = (before.lvLimit.ToString(), now.lvLimit.ToString());
        attributeText.TextId = PowerText;
        (attributeText_Before.Text, attributeText_Now.Text) = (before.baseValue.ToString(), now.baseValue.ToString());
        // A skill is new only if the step raised skillNum, say from 1 to 2, and the last entry of
        // skillList is then taken as the one gained. No gain, an empty list and a missing skill
        // row all end in NoSkillText.
        var skill = before.skillNum < now.skillNum && pet.skillList.Count > 0 ? tables._petSkillConfig.GetInfo(pet.skillList[^1]) : null;
        skillItem.Object.Shown = skill != null;
        if (skill == null) entryText.TextId = NoSkillText;
        else
        {
            entryText.Text = Texts.Format(skill.mesId, skill.addValue);
            skillItem.InitData(skill.index);
        }
    }
}

/// <summary>
/// The pet to reset, and what to run once the reply has been booked; cb may be null.
/// </summary>
public sealed record PetDecomposeCheckParam(int id, Action? cb);

// Back to level 1, for the essence that is in the pet.
public sealed class PetDecomposeCheckTip : ScreenCycle
{
    const int Essence = 13;

    public UIPetItem m_Item;
    public Label pieceText;

    [NonSerialized] PetDecomposeCheckParam m_Param;
    [NonSerialized] WebRequest request = WebRequest.None;

    protected override void SetParams(Params param)
    {
        if (param.Getobject() is not PetDecomposeCheckParam check || PetDataMgr.Instance.GetPetRecord(check.id) is not { } pet) return;
        // Stored only once the pet has been found; Btn_OnDecomposeClick takes the id and the
        // callback from here.
        m_Param = check;
        m_Item.InitData(pet.id);
        // This figure is worked out from the pet's level, while the amount granted later is the
        // one in the server's reply.
        pieceText.Text = Common.ConvertIntToString(PetRows.LevelValue(pet.lv));
    }

    public void Btn_OnDecomposeClick()
    {
        if (request.IsRunning) return;
        // Copied to locals, so the reply is handled with the values of this press even if
        // SetParams replaces m_Param meanwhile.
        var (id, done) = m_Param;
        request = ServerSystem.Instance.PetResetting(WindowNodeControl.Instance, reply =>
        {
            var essence = new PropItem { itemId = Essence, number = reply["petCoin"].Int };
            ProbabilityDropMgr.Instance.ItemObtain(essence, "PetDecompose");
            // The essence is granted in any case; only the award display depends on the tip still
            // being open.
            if (IsActive) Offers.ShowAward([essence]);
            done?.Invoke();
            Object.Hide();
        }, id);
    }
}

// Picks the pet whose skills are to change.
public sealed class PetPackageTip : ScreenCycle
{
    public UIPetItem itemGo;

    [NonSerialized] List<UIPetItem> itemList = [];
    [NonSerialized] int curSelectId;

    protected override void SetParams(Params param)
    {
        // Set before the cells are filled, since each is given the id of the pet already chosen.
        curSelectId = param.GetInt();
        itemList.Fill(itemGo, PetDataMgr.Instance.GetAllPet().Values.BestFirst(), (cell, id) => cell.InitData(id, this, curSelectId));
    }

    public void SelectPett(int id)
    {
        // Pressing the pet that is already chosen raises nothing and leaves the tip open.
        if (id == curSelectId) return;
        PetDataMgr.Instance.OnPetComposeSelectAction.Raise(id);
        Object.Hide();
    }
}
