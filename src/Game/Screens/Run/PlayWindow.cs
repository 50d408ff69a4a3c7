using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The frame of the battle: clock, level, counters and the buttons round the fight. It lies under every dialog of a
/// run.
/// </summary>
public sealed partial class PlayWindow : SceneSingle<PlayWindow>
{
    const int TextProgress = 1022018;
    const float MostPercent = 99.9f; // the run ends when its last enemy falls, not when its time is up
    const float BossSeconds = .2f;
    const float BarAway = 260,
        BarSeconds = .4f;

    public Element hudGo,
        topGo,
        expGo,
        bossGo,
        eatExpHintTrans,
        boxGroupGo,
        fastPassGo,
        fastRougeGo,
        center,
        knob;
    public Picture fillImage,
        hpFillImage;
    public Label levelText,
        expText,
        m_TimerText,
        percentText,
        goldText,
        enemyNumberText;
    public List<UIPlayWindowBoxShow> boxList;
    public List<UIDailyBuffShowItem> dailyBuffList;
    public List<UIGamePetSkillShowItem> petSkillList;
    public UISkillDesHint desHintGo;

    [NonSerialized]
    bool isUpdateEatHintPos;

    // The player has left the window at a moment that could not be paused, such as under a tip, and is not back yet.
    [NonSerialized]
    bool isPauseDue;

    [NonSerialized]
    float realTimeF, // the run's clock in seconds
        totalTargetTime;

    [NonSerialized]
    int shownSecond,
        shownTenths;

    [NonSerialized]
    Tween fillSequence,
        bossTween,
        barSlide;

    [NonSerialized]
    LevelUpPace pace;

    protected override FrameGroup Group => FrameGroup.Screens;

    protected override void Created()
    {
        Joystick.Instance.center = center;
        Joystick.Instance.knob = knob;
    }

    protected override void Enabled()
    {
        pace = new(this, RefreshLevel);
        shownSecond = -1;
        shownTenths = -1;
        totalTargetTime = 600;
        RefreshLevel(1);
        RefreshGoldNum(0);
        RefreshEnemyNum(0);
        After(0, ShowFigures, TimeKind.Real);
        ShowWaveLook(false);
        ResetSpeed();
        Hear(Run.OnAddGameGoldEvent, RefreshGoldNum);
        Hear(Run.OnAddKillEnemyNumber, RefreshEnemyNum);
        Hear(Run.OnBossFillAmountEvent, OnRefreshBossHp);
        Hear(Ui.Current.Escaped, Btn_OnPauseDlgClick);
        isPauseDue = !Application.Instance.HasFocus;
        Hear(Application.Instance.FocusChanged, OnFocus);
        Hear(Application.Instance.Quitting, Run.RecordOnLeaving);
        Sounds.PlayBGMusic(BgMusicType.Chapter1);
        fastPassGo.Shown = Build.isOpenTest;
        fastRougeGo.Shown = Build.isOpenTest;
        SetEatExpHintActive(false);
        boxGroupGo.Hide();
        After(
            .1f,
            () =>
            {
                totalTargetTime = Director.GetPlayTargetTime();
                // The cards of a resumed run may stop it at this very moment.
                ShowClock(Director.GetPlayTime());
                InitBoxData();
            }
        );
        Start(ShowDailyBuffs());
        ShowPetSkills();
        AnimationPlay(true);
    }

    protected override void Disabled()
    {
        fillSequence.Kill();
        bossTween.Kill();
    }

    protected override void Frame()
    {
        PauseIfDue();
        hudGo.IsOnlySeen = !IsFighting;
        if (!GameState.IsPlaying)
            return;
        realTimeF = Director.GetPlayTime();
        ShowClock(realTimeF);
        if (isUpdateEatHintPos)
            eatExpHintTrans.Position = new(Overlay.WorldToScreen(HeroPlace), 0);
    }

    /// <summary>
    /// Shows the run's gold, kills and experience. A resumed run has them only after this window has come up.
    /// </summary>
    public void ShowFigures()
    {
        RefreshGoldNum(Run.GameGold);
        RefreshEnemyNum(Run.KillEnemyNumber);
        fillImage.Fill = Hero.curExperienceValue / (float)Hero.nextLevelUpExperienceValue;
        ShowExperience();
    }

    // The labels are written only when a figure changes.
    void ShowClock(float time)
    {
        var second = (int)time;
        if (second != shownSecond)
        {
            shownSecond = second;
            Span<char> text = stackalloc char[16];
            text.TryWrite(
                NumberText.Plain,
                $"{second / 3600:D2}:{second / 60 % 60:D2}:{second % 60:D2}",
                out var length
            );
            m_TimerText.Write(text[..length]);
        }
        var percent = MathF.Min(MostPercent, time / totalTargetTime * 100);
        var tenths = (int)(percent * 10);
        if (tenths == shownTenths)
            return;
        shownTenths = tenths;
        percentText.ShowText(TextProgress, percent.ToString("#0.0", NumberText.Plain));
    }

    /// <summary>Shows the hero's level and empties the experience bar.</summary>
    public void RefreshLevel(int level)
    {
        levelText.ShowNumber(level);
        fillImage.Fill = 0;
    }

    public void RefreshGoldNum(int total) => goldText.ShowNumber(total);

    public void RefreshEnemyNum(int total) => enemyNumberText.ShowNumber(total);

    /// <summary>
    /// Runs the experience bar to a share of the level, from 0 to 1. A full bar levels the hero up, and the callback
    /// then books the experience that is left over.
    /// </summary>
    public void FillInfoShow(float percent, Action<int> cb)
    {
        if (!pace.Fill(percent, cb))
            return;
        ShowExperience();
        fillSequence.Kill();
        fillSequence = Tween.Fill(fillImage, percent, LevelUpPace.FillSeconds);
    }

    void ShowExperience()
    {
        var hero = Hero;
        Span<char> text = stackalloc char[32];
        var length = NumberText.Short(text, Math.Min(hero.curExperienceValue, hero.nextLevelUpExperienceValue));
        " / ".CopyTo(text[length..]);
        length += 3;
        length += NumberText.Short(text[length..], hero.nextLevelUpExperienceValue);
        expText.Write(text[..length]);
    }

    /// <summary>Shows the boss's health in place of the experience, or the experience again.</summary>
    public void ShowWaveLook(bool isBoss)
    {
        bossGo.Shown = isBoss;
        expGo.Shown = !isBoss;
        bossTween.Kill();
        hpFillImage.Fill = 1;
    }

    public void OnRefreshBossHp(float percent)
    {
        bossTween.Kill();
        bossTween = Tween.Fill(hpFillImage, percent, BossSeconds);
    }

    /// <summary>Shows or hides the hint over the hero that gems are to be picked up.</summary>
    public void SetEatExpHintActive(bool isShow)
    {
        isUpdateEatHintPos = isShow;
        eatExpHintTrans.Shown = isShow;
    }

    /// <summary>Slides the top bar in (true) or out.</summary>
    public void AnimationPlay(bool isDown)
    {
        barSlide.Kill();
        // At once: until the tween's first step the bar would show the last run's figures.
        topGo.Nudge = new(0, isDown ? BarAway : 0);
        barSlide = Tween
            .Number(topGo.Nudge.Y, isDown ? 0 : BarAway, BarSeconds, y => topGo.Nudge = new Vector2(0, y))
            .On(topGo)
            .Real();
    }

    /// <summary>
    /// Whether the HUD's buttons answer: not while the battle stands, the hero lies or the run is over.
    /// </summary>
    public static bool IsFighting => GameState.IsPlaying && !Halts.Instance.IsHeld && !Hero.IsDie && !Director.IsOver;

    public void Btn_OnPauseDlgClick()
    {
        if (IsFighting)
            Screens.ShowDlg(UIDlgId.Pause);
    }

    // Losing the focus pauses the run. A video also takes the focus, but then time stands already.
    void OnFocus(bool isThere)
    {
        isPauseDue = !isThere && !Clock.Covered;
        PauseIfDue();
    }

    void PauseIfDue()
    {
        if (!isPauseDue || !IsFighting)
            return;
        isPauseDue = false;
        Btn_OnPauseDlgClick();
    }

    public void Btn_OnFastPassClick() => Director.FastPass();

    public void Btn_OnRougeDlg() => Screens.ShowDlg(UIDlgId.RougeOptions, Params.Factory.Create(1));
}
