using Engine;
using static Tables.Enums;

namespace Game;

// The account and its balances above every page. One place shows what the page needs: stamina, pet essence or talent points.
public sealed class UITopGroup : Component
{
    public Element powerGo,
        petPieceGo,
        talentGo;

    protected override void Enabled()
    {
        Hear(EventManager.Instance.OnTopShowRefreshEvent, SetTopActive);
        SetTopActive(TopResourcesType.Power);
    }

    public void SetTopActive(TopResourcesType type)
    {
        powerGo.Shown = type == TopResourcesType.Power;
        petPieceGo.Shown = type == TopResourcesType.PetPiece;
        talentGo.Shown = type == TopResourcesType.HighTalent;
    }

    public void Btn_OnTopButtonClick(int typeId) => UIMenuBar.Instance.Btn_OnTopButtonClick(typeId);
}

// A balance that follows its model.
public sealed class UICurrencyShow : Component
{
    public CurrencyType type;
    public Label numText;

    protected override void Enabled()
    {
        Hear(CurrencyMgr.Instance.OnRefreshCurrencyAction, Refresh);
        Refresh();
    }

    void Refresh() => numText.Text = Common.ConvertIntToString(CurrencyMgr.Instance.GetCurrencyByType(type));
}

// Pet essence.
public sealed class UIPetPieceShow : Component
{
    public Label numText;

    protected override void Enabled()
    {
        Hear(PetDataMgr.Instance.OnPetPieceRefreshAction, Refresh);
        Refresh();
    }

    void Refresh() => numText.Text = Common.ConvertIntToString(PetDataMgr.Instance.petPieceNum);
}

// Stamina, and when the next point comes.
public sealed class UIPowerShow : Component
{
    const int FullText = 1012013;

    public Label numText,
        timeText;

    [NonSerialized]
    int seconds = -1;

    protected override void Enabled()
    {
        Hear(PowMgr.Instance.refreshEvent, Refresh);
        Refresh();
    }

    void Refresh() => numText.Text = $"{PowMgr.Instance.curPow}/{PowMgr.Instance.GetAllPower()}";

    protected override void Frame()
    {
        var left = PowMgr.Instance.isCountDown ? (int)MathF.Round(PowMgr.Instance.countDown) : 0;
        if (!PowMgr.Instance.isCountDown)
        {
            if (timeText.TextId != FullText)
                timeText.TextId = FullText;
        }
        else if (left != seconds || timeText.TextId == FullText)
            timeText.Text = CountdownText.ShortForm(left);
        seconds = left;
    }

    public void Btn_OnShowPowTipClick() => UIMgr.Instance.ShowTip(UITipId.Pow);
}
