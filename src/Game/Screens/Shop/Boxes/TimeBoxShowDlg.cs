using Engine;
using static Game.BoxStageDataMgr;

namespace Game;

// One won box: start its clock, make it better, or hurry it along.
public sealed class TimeBoxShowDlg : ScreenCycle
{
    const int TimeToOpenText = 6000025,
        OpensInText = 6000026;
    const int CheaperOpening = 4,
        FasterByVip = 9;

    public Label nameText,
        mesText,
        cdText,
        cdHeadText,
        openNowDiamondText,
        levelUpTimesText,
        addSpeedTimesText,
        vipAddText;
    public Picture iconImage;
    public Element effectGo,
        btnGo_levelUp,
        btnGo_openNow,
        btnGo_startLocked,
        btnGo_addSpeed,
        levelEffectGo,
        warningGo;

    [NonSerialized]
    string boxInsId = "";

    [NonSerialized]
    int payDiamondNum,
        levelUpTimes,
        addSpeedTimes;

    [NonSerialized]
    TimeBoxRecord? m_tb;

    [NonSerialized]
    readonly Claim claim = new();

    static int Discount =>
        Boxes.GetPrivilegeRecord().isOpen ? Config._PetPrivilegeConfig.GetInfo(CheaperOpening)?.value ?? 0 : 0;

    protected override void Enabled() => Hear(Boxes.OnTimeBoxRefreshAction, Init);

    protected override void OnSetParams(Params param)
    {
        boxInsId = param.GetString();
        Init();
    }

    void Init()
    {
        m_tb = Boxes.GetTimeBoxRecordByBoxId(boxInsId);
        if (m_tb?.Row() is not { } row)
            return;
        // Ready: it opens with a press on its slot.
        if (m_tb.state == TimeBoxes.Ready)
        {
            Object.Hide();
            return;
        }
        var isCounting = m_tb.state == TimeBoxes.Counting;
        levelEffectGo.Hide();
        nameText.TextId = row.nameLanguageId;
        mesText.TextId = row.mesId;
        iconImage.Sprite = Config._itemConfig.IconOf(m_tb.boxId);
        cdHeadText.TextId = isCounting ? OpensInText : TimeToOpenText;
        cdText.Text = TimeBoxes.Time(isCounting ? m_tb.Left() : row.lockTime);
        effectGo.Shown = isCounting;

        var settings = Config.GetCommonParam();
        levelUpTimes = settings.boxUpgradeTime - Boxes.GetBoxLevelUpNum;
        addSpeedTimes = settings.boxAccelerateTime - Boxes.GetBoxAddUpNum;
        levelUpTimesText.Text = $"{Texts.Lookup(Words.TimesLeft)}{levelUpTimes}";
        addSpeedTimesText.Text = $"{Texts.Lookup(Words.TimesLeft)}{addSpeedTimes}";
        var mayLevelUp = !isCounting && m_tb.levellUpTimes <= 0 && levelUpTimes > 0;
        var isFull = !isCounting && Boxes.IsCheckTimeBoxCd();
        btnGo_levelUp.Shown = mayLevelUp && m_tb.boxId < Config._petBoxConfig.GetMaxBoxId();
        btnGo_addSpeed.Shown = isCounting && addSpeedTimes > 0;
        btnGo_startLocked.Shown = !isCounting && !isFull;
        btnGo_openNow.Shown = isCounting || isFull;
        warningGo.Shown = isFull;
        if (mayLevelUp)
            Offered(AdLocation.TimeBoxLevelUp);
        if (btnGo_addSpeed.Shown)
            Offered(AdLocation.TimeBoxCutCD);

        payDiamondNum = TimeBoxes.Price(m_tb.state, m_tb.Left(), row);
        openNowDiamondText.Text = $"x{payDiamondNum}" + (Discount > 0 ? $"(<color=#00FF17>-{Discount}%</color>)" : "");
        var faster = Vip.GetVIPAddValue(FasterByVip);
        vipAddText.Shown = faster > 0 && !isCounting;
        vipAddText.Text = $"-{faster}%";
    }

    static void Offered(AdLocation ad) => Analytics.DoStatistics_ADShow(ad.ToString(), "TimeBoxShow");

    protected override void Frame()
    {
        if (m_tb is not { state: TimeBoxes.Counting })
            return;
        cdText.Text = TimeBoxes.Time(MathF.Max(m_tb.Left(), 0));
        if (m_tb.Left() < 0)
            Object.Hide();
    }

    public void Btn_OnStartLockedClick()
    {
        if (m_tb != null)
            TimeBoxes.Change(claim, m_tb, TimeBoxes.Start, Object.Hide);
    }

    public void Btn_OnOpenNowClick()
    {
        if (m_tb == null || !Wallet.HasDiamonds(TimeBoxes.Discounted(payDiamondNum, Discount)))
            return;
        if (ShopSteps.HasPetCells(1))
            TimeBoxes.Take(
                claim,
                m_tb,
                TimeBoxes.OpenNow,
                opened =>
                {
                    if (!IsActive)
                        return;
                    TimeBoxes.Show(opened);
                    Object.Hide();
                }
            );
        else
            Object.Hide();
    }

    public void Btn_OnLevelUpClick()
    {
        if (m_tb is { levellUpTimes: <= 0 } box)
            Watch(
                levelUpTimes,
                AdLocation.TimeBoxLevelUp,
                () => TimeBoxes.Change(claim, box, TimeBoxes.LevelUp, levelEffectGo.Show)
            );
    }

    public void Btn_OnAddSpeedClick()
    {
        if (m_tb is { } box)
            Watch(addSpeedTimes, AdLocation.TimeBoxCutCD, () => TimeBoxes.Change(claim, box, TimeBoxes.CutTime));
    }

    static void Watch(int left, AdLocation ad, Action watched)
    {
        if (left > 0)
            Host.ShowAd(ad, watched);
        else
            Overlay.ShowCommonTipsEffect(Words.NoneLeft);
    }

    public void Btn_OnShowTimeBoxDetailsClick()
    {
        if (m_tb != null)
            Screens.ShowTip(UITipId.TimeBoxDetails, Params.Factory.Create(m_tb.boxId));
    }
}
