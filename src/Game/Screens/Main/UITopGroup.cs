using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>
/// The top bar: the account and its balances. One of its places changes with the page, between stamina, pet essence and
/// talent points.
/// </summary>
public sealed class UITopGroup : Component
{
    public Element roleLevelGo,
        powerGo,
        petPieceGo,
        talentGo,
        diamondGo,
        goldGo;

    protected override void Enabled()
    {
        Hear(EventManager.Instance.OnTopShowRefreshEvent, SetTopActive);
        roleLevelGo.Show();
        diamondGo.Show();
        goldGo.Show();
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

/// <summary>Shows one balance and keeps it up to date.</summary>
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

/// <summary>Shows the balance of pet essence.</summary>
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

/// <summary>Shows the stamina and the time to its next point.</summary>
public sealed class UIPowerShow : Component
{
    const int FullText = 1012013;

    public Label numText,
        timeText;

    [NonSerialized]
    string fullWord = "";

    [NonSerialized]
    int? shownSeconds;

    protected override void Enabled()
    {
        Hear(Stamina.refreshEvent, Refresh);
        Hear(Language.RefreshTextEvent, Refresh);
        Refresh();
    }

    void Refresh()
    {
        numText.Text = $"{Stamina.GetNowPow()}/{Stamina.GetAllPower()}";
        fullWord = Texts.Lookup(FullText);
        ShowTime();
    }

    int? SecondsToNext => Stamina.IsCountDown ? (int)MathF.Round(Stamina.GetPowNumTime) : null;

    protected override void Frame()
    {
        if (SecondsToNext != shownSeconds)
            ShowTime();
    }

    void ShowTime()
    {
        shownSeconds = SecondsToNext;
        timeText.Text = shownSeconds is { } seconds ? CountdownText.ShortForm(seconds) : fullWord;
    }

    public void Btn_OnShowPowTipClick() => Screens.ShowTip(UITipId.Pow);
}
