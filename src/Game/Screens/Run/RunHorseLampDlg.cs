using Engine;
using Tables;

namespace Game;

/// <summary>A treasure: a light runs round sixteen upgrades and rests on one, three or five of them.</summary>
public sealed class RunHorseLampDlg : RunScreen
{
    const int Round = 16;
    const float Step = .05f,
        WinnerApart = .2f,
        Rest = 1,
        SkipAfter = 1.5f;

    public List<UIHorseLampItem> itemList;
    public List<Element> lightingFarmeList;
    public Label goldText;
    public Element goldGo,
        runBtnGo,
        skipBtnGo,
        continueBtnGo,
        showPanel,
        showItemGroup;
    public UIHorseLampShowItem showItem;
    public int turnsOne = 5,
        turnsTwo = 6,
        turnsThree = 7,
        turnsWait = 2;
    public float interivalTime = .2f;
    public string chickenSprite = "heal";

    // Skins: of a winning place, and of the cards of what was won.
    public string normalSelectSp = "",
        redSelectSp = "",
        attributeLoadSprite = "",
        skillLoadSprite = "",
        redSkillLoadSprite = "";

    // A step's length in the course of a spin, for one, three and five winners: the light speeds up and slows down at
    // the end.
    static readonly Curve[] lightingCurve =
    [
        new((0, 1.2f), (.2f, .6f), (.75f, .6f), (1, 5)),
        new((0, 1.2f), (.15f, .33f), (.85f, .33f), (1, 5)),
        new((0, 1.2f), (.1f, .3f), (.9f, .3f), (1, 5)),
    ];

    readonly List<UIHorseLampShowItem> showItemList = [];
    List<Enums.RougeOptionsType> rougeTypeList = [];
    List<int> targetIdList = [];
    int goldNum;
    Routine spin,
        count;

    protected override void OnSetParams(Params param) => InitItemList(param.GetInt());

    protected override void Disabled()
    {
        Run.PrizesDue = [];
        base.Disabled();
    }

    public void InitItemList(int number)
    {
        StopRoutines();
        showPanel.Hide();
        SetLightingEffetActive(-1);
        rougeTypeList = Options.HorseLamp(number, out targetIdList);
        Run.PrizesDue = [.. targetIdList.Select(slot => rougeTypeList[slot])];
        for (var i = 0; i < itemList.Count; i++)
        {
            var next = Math.Min(WeaponLevel.Red, Options.GetSkillNumByType(rougeTypeList[i]) + 1);
            itemList[i]
                .InitData(GetSprite(rougeTypeList[i], next), i, next == WeaponLevel.Red ? redSelectSp : normalSelectSp);
        }
        runBtnGo.Show();
        skipBtnGo.Hide();
        goldText.Text = "0";
        var least = targetIdList.Count switch
        {
            1 => 100,
            3 => 200,
            _ => 300,
        };
        goldNum = Run.IsChallenge ? 0 : ScreenDice.Between(least, least + 99);
        goldGo.Shown = goldNum > 0;
        Run.AddGameGold(goldNum);
    }

    public string GetSprite(Enums.RougeOptionsType type, int level) =>
        type == Enums.RougeOptionsType.RecoveryHp ? chickenSprite : OptionPictures.Of(type, level);

    /// <summary>Shows one of the board's lights; -1 shows none.</summary>
    public void SetLightingEffetActive(int id)
    {
        for (var i = 0; i < lightingFarmeList.Count; i++)
            lightingFarmeList[i].Shown = i == id;
    }

    public void Btn_OnStartRunClick()
    {
        runBtnGo.Hide();
        spin = Start(RunLight());
        count = UIEffect.ShowCoin(this, goldText, lastValue: 0, goldNum, steps: 80, seconds: .05f);
    }

    IEnumerator<Wait> RunLight()
    {
        After(SkipAfter, () => skipBtnGo.Shown = spin.IsRunning, TimeKind.Real);
        var (curve, turns) = targetIdList.Count switch
        {
            5 => (lightingCurve[2], turnsOne + turnsTwo + turnsThree + turnsWait),
            3 => (lightingCurve[1], turnsOne + turnsTwo + turnsWait),
            _ => (lightingCurve[0], turnsOne + turnsWait),
        };
        SetLightingEffetActive(0);
        // The steps are counted so that the last one lights exactly the winners.
        var early = ScreenDice.Between(0, 9);
        var head = targetIdList[0] + early;
        var width = 1;
        var steps = Round * turns - early + 1;
        var due = Clock.RealTime;
        for (var i = 0; i < steps; i++)
        {
            if (targetIdList.Count >= 3 && i == Round * (turnsOne + 1))
                Widen(3, 1);
            if (targetIdList.Count == 5 && i == Round * (turnsOne + turnsTwo + 1))
                Widen(5, 2);
            for (var k = 0; k < width; k++)
                itemList[(head + k) % Round].FarmeLampTween();
            head++;
            // Counted by the clock, so that slow frames pass several places instead of drawing the run out.
            due += Step * curve.At((float)i / steps);
            if (due <= Clock.RealTime)
                continue;
            Sounds.PlaySoundTone(index: 0, volume: .6f, pitch: 1);
            yield return Wait.Real((float)(due - Clock.RealTime));
        }
        for (var k = targetIdList.Count - 1; k >= 0; k--)
        {
            itemList[targetIdList[k]].ResultSelect();
            yield return Wait.Real(WinnerApart);
        }
        skipBtnGo.Hide();
        yield return Wait.Real(Rest);
        ShowRouge();

        void Widen(int slots, int light)
        {
            width = slots;
            SetLightingEffetActive(light);
        }
    }

    public void Btn_OnSkipClick()
    {
        skipBtnGo.Hide();
        spin.Stop();
        count.Stop();
        goldText.Text = Common.ConvertIntToString(goldNum);
        Start(SkipToWinners());
    }

    IEnumerator<Wait> SkipToWinners()
    {
        foreach (var slot in itemList)
            slot.HideAll();
        foreach (var winner in targetIdList)
        {
            yield return Wait.Real(WinnerApart);
            itemList[winner].ResultSelect();
        }
        yield return Wait.Real(Rest);
        ShowRouge();
    }

    /// <summary>Gives the hero the winners, only now, and shows their cards.</summary>
    public void ShowRouge()
    {
        continueBtnGo.Hide();
        showPanel.Show();
        foreach (var card in showItemList)
            card.Object.Destroy();
        showItemList.Clear();
        foreach (var (k, type) in Run.PrizesDue.Index())
        {
            Options.ChooseRogeOption(type);
            var held = Options.GetRougeOptionStr(type);
            var card = showItem.Object.Clone(showItemGroup).Get<UIHorseLampShowItem>()!;
            card.Object.Show();
            var level = type == Enums.RougeOptionsType.RecoveryHp ? 0 : held.level;
            card.InitData(GetSprite(type, level), held.name, held.des, level, BackOf(type, level), k, interivalTime);
            showItemList.Add(card);
        }
        Run.PrizesDue = [];
        After(interivalTime * targetIdList.Count, continueBtnGo.Show, TimeKind.Real);
    }

    string BackOf(Enums.RougeOptionsType type, int level)
    {
        if (!RougeOptionsMgr.IsWeapon(type))
            return attributeLoadSprite;
        return level >= WeaponLevel.Red ? redSkillLoadSprite : skillLoadSprite;
    }

    public void Btn_OnHideDlg() => ResumeAndClose();
}
