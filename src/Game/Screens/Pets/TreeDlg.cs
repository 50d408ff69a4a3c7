using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The tree that grows pet essence. The player waters it a few times a day and picks its fruit.</summary>
public sealed class TreeDlg : ScreenCycle
{
    const int FullyGrownText = 6400019;

    const float EffectSeconds = 5;
    const string clip_water = "water",
        clip_levelUp = "gearup";

    public Label levelText,
        expText,
        pieceText,
        nowText,
        nextText,
        waterText,
        diamondText;
    public Bar fillImage;
    public List<UITreeItem> ItemList;
    public Element freeBtnGo,
        videoBtnGo,
        diamondBtnGo,
        OverGo,
        waterGo,
        nextGo,
        effectGo_water,
        effectGo_levelUp;

    [NonSerialized]
    Routine EffectCoro,
        EffectCoro_2;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static TreeConfig Levels => Config._TreeConfig;

    protected override void Enabled()
    {
        Refresh();
        effectGo_water.Hide();
        effectGo_levelUp.Hide();
    }

    void Refresh()
    {
        var record = Pets.GetExpTreeRecord();
        if (Levels.GetInfo(record.lv) is not { } row || Levels.GetInfo(record.lv + 1) is not { } next)
            return;
        // A fully grown tree has no next level. Water would only make it grow, so it gets none.
        var canGrow = !Pets.IsTreeFullyGrown;
        if (canGrow)
            levelText.Text = $"Lv.{record.lv}";
        else
            levelText.TextId = FullyGrownText;
        Tween.KillAll(fillImage);
        Tween.Fill(fillImage, canGrow && next.exp > 0 ? (float)record.exp / next.exp : 1, .5f).Real();
        expText.Text = canGrow ? $"{record.exp}/{next.exp}" : "";
        nextGo.Shown = canGrow;
        waterGo.Shown = canGrow;
        pieceText.Text = $"{record.curNum}/{row.volume}";
        nowText.Text = Output(row);
        nextText.Text = $"Lv{record.lv + 1}:{Output(next)}";

        var kind = record.waterList.FindIndex(left => left > 0);
        freeBtnGo.Shown = kind == PaidBy.Free;
        videoBtnGo.Shown = kind == PaidBy.Video;
        diamondBtnGo.Shown = kind == PaidBy.Diamonds;
        OverGo.Shown = kind < 0;
        waterText.Shown = kind >= 0;
        if (kind >= 0)
            waterText.Text = $"{Texts.Lookup(Words.TimesLeft)}{record.waterList[kind]}/{Settings.waterTime[kind]}";
        diamondText.Text = Common.ConvertIntToString(Settings.TreeCost);

        var fruits = Pets.GetTreeExpList;
        for (var i = 0; i < ItemList.Count; i++)
        {
            var num = fruits.ElementAtOrDefault(i);
            ItemList[i].Object.Shown = num > 0;
            if (num > 0)
                ItemList[i].InitData(i, num, row.volume / fruits.Count, this);
        }
        if (ItemList.Find(fruit => fruit.Object.Shown) is { } first)
            first.Object.Get<UIPetItemGuide>()!.InitData(Enums.GuideStepEnum.Tree_GetPiece);
    }

    static string Output(TreeExpInfo row) =>
        Common.ConvertIntToString(row.outPutTime == 0 ? 0 : row.itemNum * 3600 / row.outPutTime) + "/h";

    public void Btn_OnWaterClick(int kind)
    {
        if (claim.IsRunning)
            return;
        if (kind == PaidBy.Video)
            Host.ShowAd(AdLocation.WaterTree, () => AskWater(kind));
        else if (kind != PaidBy.Diamonds || Wallet.HasDiamonds(Settings.TreeCost))
            AskWater(kind);
    }

    void AskWater(int kind) =>
        claim.Send(
            (host, cb) => Send.PetTreeWater(host, cb, kind),
            reply =>
            {
                var levelBefore = Pets.GetExpTreeRecord().lv;
                Pets.LoadingTreeData(reply);
                if (kind == PaidBy.Diamonds)
                    Currencies.SpendCurrency(Enums.CurrencyType.Diamond, Settings.TreeCost, "WaterTree");
                var record = Pets.GetExpTreeRecord();
                var isLevelUp = record.lv > levelBefore;
                Analytics.DoStatistics_TreeReward(
                    (kind + 1).ToString(),
                    (record.totalWaterNum - record.useWaterNum).ToString(),
                    isLevelUp ? "1" : "0"
                );
                if (!IsActive)
                    return;
                HideEfect_2();
                if (isLevelUp)
                    HideEfect();
                Overlay.CreateCurrencyEffect(Item.TreeExperience, freeBtnGo);
                Refresh();
                if (kind == PaidBy.Free && Guides.CurGuideStep == Enums.GuideStepEnum.Tree_Water)
                    Finger.Point(Enums.GuideStepEnum.Tree_GetPiece);
            }
        );

    // Despite their names, these two show an effect. It hides again after a while.
    void HideEfect() => ShowEffect(ref EffectCoro, effectGo_levelUp, clip_levelUp);

    void HideEfect_2() => ShowEffect(ref EffectCoro_2, effectGo_water, clip_water);

    void ShowEffect(ref Routine last, Element effect, string clip)
    {
        last.Stop();
        last = this.Flash(effect, EffectSeconds);
        Sounds.PlayerSoundEffect(clip, 1);
    }

    public void Btn_OnGetPetExpClick()
    {
        if (Pets.GetExpTreeRecord().curNum > 0)
            ServerReward(TreeRules.AllFruit, TreeRules.AllFruit);
    }

    /// <summary>Picks one fruit, which holds <paramref name="num"/> essence.</summary>
    public void OnGetPetExpSomeClick(int fruit, int num)
    {
        if (Pets.GetExpTreeRecord().curNum >= num)
            ServerReward(fruit, num);
    }

    void ServerReward(int fruit, int num) =>
        claim.Send(
            (host, cb) => Send.GetPetTreeExpReward(host, cb, num),
            reply =>
            {
                Pets.BookPicking(fruit, reply);
                if (!IsActive)
                    return;
                Overlay.CreateCurrencyEffect(
                    Item.Essence,
                    fruit == TreeRules.AllFruit ? pieceText : (Element)ItemList[fruit].Object
                );
                Refresh();
                Finger.Done(Enums.GuideStepEnum.Tree_GetPiece);
            }
        );
}
