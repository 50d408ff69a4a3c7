using System.Numerics;
using Engine;
using Tables;

namespace Game;

// A level-up: three cards, and one is taken. The battle stands still meanwhile.
public sealed class RougeOptionsDlg : ScreenCycle
{
    const int TextFreeTimes = 6000027;
    const float CardAway = 800,
        CardApart = .08f,
        CardSeconds = .26f;

    public RougeOptionsItem iteam;
    public Element fatherTf,
        refreshBtnGo,
        refreshBtnGo_Vedio,
        fingerHintGo,
        storyMaskGo;
    public Label levelText,
        freeTimesText;
    public List<UIHorseLampShowItem> weaponGroup,
        attributeGroup;

    readonly List<RougeOptionsItem> itemList = [];
    int timesNum = 1,
        vedioNum = 1; // card sets to come, videos for this one
    bool isVedio,
        isStoryMask;

    static int Account => PlayerDataMgr.Instance.CurChapterId;

    IEnumerable<RougeOptionsItem> Cards => itemList.Where(card => card.Object.Shown);

    protected override void Disabled() => Halts.Instance.End(this);

    protected override void OnSetParams(Params param)
    {
        // The story asks whether the battle runs, so it comes before the halt.
        isStoryMask = ++Run.RougeOptionsNumber == 1 && Run.CheckStroy(Enums.StoryType.FirstSkillSelect);
        timesNum = param.GetInt();
        isVedio = false;
        Show();
        StoryMaskShow();
    }

    // One set of cards.
    public void Show()
    {
        timesNum--;
        Halts.Instance.Begin(this);
        levelText.ShowNumber(Hero.curLevel);
        Deal();
        Run.RougeSelectTimes++;
        ShowFreeTimes();
        vedioNum = Account > 1 ? 1 : 0;
        refreshBtnGo_Vedio.Shown = vedioNum > 0;
        if (vedioNum > 0)
            Analytics.DoStatistics_ADShow(nameof(AdLocation.RougeRefresh), nameof(AdLocation.RougeRefresh));
        PlayWindow.Instance.SetEatExpHintActive(false);
        Sounds.PlayerSoundEffect("cards", 1);
        fingerHintGo.Hide();
        if (Run.GetCurChapterId == 1 && Save.playerGameTimes == 2 && Run.RougeSelectTimes == 1)
            After(.2f, PointAtRegion, TimeKind.Real);
    }

    void PointAtRegion()
    {
        if (Cards.FirstOrDefault(card => card.type == Enums.RougeOptionsType.Region) is not { } card)
            return;
        fingerHintGo.Position = ((Element)card.Object).Position - new Vector3(0, 160, 0);
        fingerHintGo.Show();
    }

    void Deal()
    {
        GenerateOptions();
        InitGroup();
    }

    public void GenerateOptions()
    {
        var count = Run.GetCurStageType is Enums.StageType.Challenge_Two or Enums.StageType.Challenge_Three ? 2 : 3;
        var offer = Options.GenerateOptionInfo(Hero.curLevel - 1, count);
        while (itemList.Count < offer.Count)
            itemList.Add(iteam.Object.Clone(fatherTf).Get<RougeOptionsItem>()!);
        for (var i = 0; i < itemList.Count; i++)
        {
            itemList[i].Object.Shown = i < offer.Count;
            if (i >= offer.Count)
                continue;
            itemList[i].InitData(offer[i], this, true);
            SlideIn((Element)itemList[i].Object, i * CardApart);
        }
    }

    // A press meant for the battle must not take the card that comes flying.
    static void SlideIn(Element card, float delay)
    {
        Tween.KillAll(card);
        card.Nudge = new Vector2(-CardAway, 0);
        card.ReceivesRays = false;
        Tween
            .Number(-CardAway, 0, CardSeconds, x => card.Nudge = new Vector2(x, 0))
            .On(card)
            .Delay(delay)
            .Real()
            .Then(() => card.ReceivesRays = true);
    }

    // What the hero holds. Weapons that go with a card on offer beckon.
    public void InitGroup()
    {
        var weapons = Options.GetRougeOptionStrList_Weapon();
        var attributes = Options.GetRougeOptionStrList_Attribute();
        for (var i = 0; i < weaponGroup.Count; i++)
        {
            Fill(weaponGroup[i], weapons.ElementAtOrDefault(i));
            if (i < weapons.Count && Cards.Any(card => card.IsComboAttribute((Enums.WeaponType)weapons[i].type)))
                weaponGroup[i].Beckon();
        }
        // From the other end, so that the two rows grow towards each other.
        for (var i = 0; i < attributeGroup.Count; i++)
            Fill(attributeGroup[^(i + 1)], attributes.ElementAtOrDefault(i));

        void Fill(UIHorseLampShowItem slot, RougeOptionsMgr.RougeOptionStr? held) =>
            slot.InitData(held != null, held != null ? GetSprite(held.type, held.level) : "", held?.level ?? 1);
    }

    public string GetSprite(Enums.RougeOptionsType type, int level) => OptionPictures.OfHeld(type, level);

    void ShowFreeTimes()
    {
        refreshBtnGo.Shown = Run.IsKeepRefreshRouge || Run.RougeAllowRandomTimes > 0;
        freeTimesText.ShowText(TextFreeTimes, Run.RougeAllowRandomTimes);
    }

    public void Btn_OnRefreshClick()
    {
        if (isStoryMask)
            return;
        Deal();
        Run.RougeAllowRandomTimes--;
        ShowFreeTimes();
    }

    public void Btn_OnVideoRefreshClick()
    {
        if (isStoryMask || vedioNum == 0)
            return;
        Host.ShowAd(
            AdLocation.RougeRefresh,
            () =>
            {
                isVedio = true;
                vedioNum--;
                Deal();
                refreshBtnGo_Vedio.Shown = vedioNum > 0;
            }
        );
    }

    // In the first runs a story shows one certain card, and only that can be taken.
    public void StoryMaskShow()
    {
        List<int> allowed = Run.GetCurChapterId switch
        {
            1 => [6],
            2 => [16, 2],
            4 => [1],
            _ => [],
        };
        isStoryMask &= Cards.Any(card => allowed.Contains((int)card.type));
        storyMaskGo.Shown = isStoryMask;
        if (!isStoryMask)
            return;
        foreach (var card in Cards)
            card.ShowMask(allowed);
    }

    internal void Choose(Enums.RougeOptionsType type)
    {
        Options.ChooseRogeOption(type);
        if (Run.RougeSelectTimes == 1)
            Hero.Entry_FirstSelectSkill(() => Options.ChooseRogeOption(type));
        RecordPick(type);
        Btn_OnHideDlg(type);
    }

    // What every pick leaves: a sound, a great one for a red form, and a line in the statistics of the run.
    public static void RecordPick(Enums.RougeOptionsType type)
    {
        Sounds.PlayerSoundEffect((int)type < 100 && Options.GetSkillNumByType(type) == 6 ? "redunlock" : "picked", 1);
        Run.AddSkill(Hero.curLevel, (int)MathF.Round(Director.GetPlayTime()), ((int)type).ToString(NumberText.Plain));
    }

    // After a pick: the next set, perhaps a present from the pet, or the battle.
    public void Btn_OnHideDlg(Enums.RougeOptionsType type)
    {
        if (timesNum > 0 || Hero.CheckSelectSkillAgain() && timesNum == 0)
        {
            storyMaskGo.Hide();
            Show();
            return;
        }
        // The tip, if it comes, keeps the battle waiting.
        if (!CheckRougGradeUp(type))
            Hero.CreateRougeEffect();
        Object.Hide();
    }

    public bool CheckRougGradeUp(Enums.RougeOptionsType type)
    {
        if ((int)type > 1000 || Account < 2 || isVedio)
            return false;
        var levels = Options.GetRougeGradeUpItem(out var isGradeUp, type);
        if (isGradeUp)
            Screens.ShowTip(UITipId.RougeGradeUp, Params.Factory.Create(levels));
        return isGradeUp;
    }
}
