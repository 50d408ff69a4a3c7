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

    public void Btn_OnTopButtonClick(int typeId) => MenuBar.Btn_OnTopButtonClick(typeId);
}

// A balance that follows its model.
public sealed class UICurrencyShow : Component
{
    public CurrencyType type;
    public Label numText;

    protected override void Enabled()
    {
        Hear(Currencies.OnRefreshCurrencyAction, Refresh);
        Refresh();
    }

    void Refresh() => numText.Text = Common.ConvertIntToString(Currencies.GetCurrencyByType(type));
}

// Pet essence.
public sealed class UIPetPieceShow : Component
{
    public Label numText;

    protected override void Enabled()
    {
        Hear(Pets.OnPetPieceRefreshAction, Refresh);
        Refresh();
    }

    void Refresh() => numText.Text = Common.ConvertIntToString(Pets.GetPetPieceNum);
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
        Hear(Stamina.refreshEvent, Refresh);
        Refresh();
    }

    void Refresh() => numText.Text = $"{Stamina.curPow}/{Stamina.GetAllPower()}";

    protected override void Frame()
    {
        var left = Stamina.IsCountDown ? (int)MathF.Round(Stamina.GetPowNumTime) : 0;
        if (!Stamina.IsCountDown)
        {
            if (timeText.TextId != FullText)
                timeText.TextId = FullText;
        }
        else if (left != seconds || timeText.TextId == FullText)
            timeText.Text = CountdownText.ShortForm(left);
        seconds = left;
    }

    public void Btn_OnShowPowTipClick() => Screens.ShowTip(UITipId.Pow);
}
