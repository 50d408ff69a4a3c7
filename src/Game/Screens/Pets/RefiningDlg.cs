using Engine;
using Tables;

namespace Game;

// New skills for a pet: keep what is good, spin the rest, then take the new ones or go back.
public sealed class RefiningDlg : ScreenCycle
{
    public UIPetCard selectPanel;
    public Element nonePanel,
        btn_ChangeGo,
        btn_StartGo,
        btn_CloseGo,
        btn_CheckNewGo,
        btn_CheckReturnGo,
        payGroupGo,
        diamondGo,
        maskGo,
        rulePanelGo;
    public UISkillDesHint desHintGo;
    public List<UIPetSkillItem> beforeList,
        afterList;
    public Label lockedText,
        goldText,
        diamondText;
    public float refliningTime = 2;

    [NonSerialized]
    int m_OnlyId;

    [NonSerialized]
    List<int> afterSkillList = [],
        selectIdList = [];

    [NonSerialized]
    bool isOpen; // new skills are there, and nobody has chosen yet

    [NonSerialized]
    WebRequest request = WebRequest.None;

    static CommonInfo Settings => Config.GetCommonParam();

    List<int> Skills => Pets.GetPetRecord(m_OnlyId)?.skillList ?? [];
    int GoldNum => Settings.rafiningGoldPay.number;
    int DiamondNum => selectIdList.Count == 0 ? 0 : Settings.rafiningDiamondList.At(selectIdList.Count - 1);

    protected override void Enabled()
    {
        Hear(Pets.OnPetComposeSelectAction, SelectRefiningPetId);
        desHintGo.Object.Hide();
        SelectRefiningPetId(Pets.GetCurFightPetId);
    }

    protected override void Disabled()
    {
        if (isOpen)
            Keep();
    }

    // The server holds the new skills already.
    void Keep()
    {
        isOpen = false;
        Pets.Reflining(m_OnlyId, afterSkillList);
    }

    public void SelectRefiningPetId(int id)
    {
        m_OnlyId = id;
        maskGo.Hide();
        rulePanelGo.Hide();
        var pet = Pets.GetPetRecord(id);
        selectPanel.Object.Shown = pet != null;
        nonePanel.Shown = pet == null;
        if (pet == null)
            return;
        selectPanel.Show(pet);
        goldText.Text = Common.ConvertIntToString(GoldNum);
        foreach (var cell in beforeList.Concat(afterList))
            cell.OnShowDesHintAction = desHintGo.SetHint;
        Choose();
    }

    // Locks may be set, nothing is spun yet.
    void Choose()
    {
        selectIdList.Clear();
        ShowButtons(isDeciding: false);
        RefreshSkill();
    }

    void ShowButtons(bool isDeciding)
    {
        btn_ChangeGo.Shown = btn_StartGo.Shown = btn_CloseGo.Shown = payGroupGo.Shown = !isDeciding;
        btn_CheckNewGo.Shown = btn_CheckReturnGo.Shown = isDeciding;
    }

    void RefreshSkill()
    {
        for (var i = 0; i < beforeList.Count; i++)
            beforeList[i].ComposeInitData(this, Skills.ElementAtOrDefault(i), i, true);
        for (var i = 0; i < afterList.Count; i++)
            afterList[i].ComposeInitData(this, Skills.ElementAtOrDefault(i), i, false);
        RefreshSelect();
    }

    // One skill at least must change.
    public void SelectLocked(int place)
    {
        if (!selectIdList.Remove(place))
        {
            if (selectIdList.Count >= Skills.Count - 1)
                return;
            selectIdList.Add(place);
        }
        RefreshSelect();
    }

    void RefreshSelect()
    {
        foreach (var cell in beforeList.Concat(afterList))
            cell.HandleSelectSelf(selectIdList.Contains(cell.arrayId));
        lockedText.Text = $"{selectIdList.Count}/{Math.Max(Skills.Count - 1, 0)}";
        diamondGo.Shown = selectIdList.Count > 0;
        diamondText.Text = Common.ConvertIntToString(DiamondNum);
    }

    public void Btn_OnStartClick()
    {
        if (request.IsRunning || Pets.GetPetRecord(m_OnlyId) == null)
            return;
        if (Currencies.GetCurrencyByType(Enums.CurrencyType.Gold) < GoldNum)
        {
            Overlay.ShowCommonTipsEffect(Words.TooLittleGold);
            return;
        }
        if (!Wallet.HasDiamonds(DiamondNum))
            return;
        maskGo.Show();
        btn_CloseGo.Hide();
        request = Send.PetSkillRefining(
            Host,
            reply =>
            {
                Items.Spend(reply["items"], "Refining");
                afterSkillList = reply["skills"].Ints;
                isOpen = true;
                if (IsActive)
                    Start(Spin());
                else
                    Keep();
            },
            result =>
            {
                // The choice that follows has to be made.
                if (result.Code == ServerResult.Data)
                    return;
                maskGo.Hide();
                btn_CloseGo.Show();
            },
            m_OnlyId,
            selectIdList.ConvertAll(place => Skills[place])
        );
    }

    IEnumerator<Wait> Spin()
    {
        for (var i = 0; i < beforeList.Count; i++)
            beforeList[i].RefreshInitData(Skills.ElementAtOrDefault(i));
        for (var i = 0; i < afterList.Count; i++)
        {
            afterList[i].RefreshInitData(afterSkillList.ElementAtOrDefault(i));
            if (!selectIdList.Contains(i))
                afterList[i].IconAnimation(refliningTime);
        }
        yield return Wait.Real(refliningTime);
        ShowButtons(isDeciding: true);
        maskGo.Hide();
        Sounds.PlayerSoundEffect("select", 1);
    }

    public void Btn_OnCheckNewClick()
    {
        if (request.IsRunning)
            return;
        Keep();
        Tell("New");
        Choose();
    }

    public void Btn_OnCheckReturnClick()
    {
        if (request.IsRunning)
            return;
        maskGo.Show();
        request = Send.PetRefliningResetting(
            Host,
            _ =>
            {
                isOpen = false;
                Tell("Old");
                ShowButtons(isDeciding: false);
                RefreshSkill();
            },
            m_OnlyId
        );
        Start(Unmask());
    }

    // Also after a failure: both choices stay open.
    IEnumerator<Wait> Unmask()
    {
        yield return Wait.Until(() => !request.IsRunning);
        maskGo.Hide();
    }

    void Tell(string result) =>
        Analytics.DoStatistics_PetReflining(
            m_OnlyId.ToString(),
            Skills.Count.ToString(),
            selectIdList.Count.ToString(),
            result
        );

    public void Btn_OnChangePetClick() => Screens.ShowTip(UITipId.PetPackage, Params.Factory.Create(m_OnlyId));

    public void Btn_OnRuleClick(int page) => rulePanelGo.Shown = page == 1;
}
