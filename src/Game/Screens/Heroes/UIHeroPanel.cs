using Engine;
using Tables;

namespace Game;

// All heroes and their skins, with the chosen one in the middle.
public sealed class UIHeroPanel : Component
{
    const int Heroes = 0,
        Skins = 1;
    const float EffectSeconds = 1;

    public List<UIHeroMenuItem> menuList;
    public Element heroGroupGo,
        skinGroupGo,
        heroGo,
        skinGo,
        effectGo;
    public UIHeroSkinItem heroItemGo;
    public UIHeroSkinOwnItem skinItemGo;
    public ModelPicture modeParent;
    public Label nameText;

    // The hero's page.
    public Label levelText,
        attackText,
        hpText,
        mesText,
        levelUpText,
        gradeText,
        unlockText;
    public Bar fillImage;
    public List<UIStarItem> starList;
    public Element levelUpBtnGo,
        gradeBtnGo,
        unlockBtnGo,
        fullGo,
        levelUpRedPoint,
        gradeRedPoint,
        unlockRedPoint;
    public Picture gradeImage,
        unlockImage;

    // The skin's page.
    public Element noEntryGo,
        usedGo,
        skinUnlockGo;
    public List<Label> entryList;
    public Label getText,
        skinPieceText;
    public Picture skinPieceImage;

    [NonSerialized]
    public int curHeroId = 401,
        curHeroSkinId = 40101;

    [NonSerialized]
    int showPanelId;

    [NonSerialized]
    List<UIHeroSkinItem> heroList = [];

    [NonSerialized]
    List<UIHeroSkinOwnItem> skinList = [];

    [NonSerialized]
    Routine effect;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    protected override void Enabled()
    {
        for (var i = 0; i < menuList.Count; i++)
            menuList[i].InitData(i, this);
        heroList.Fill(heroItemGo, Config._heroConfig.Rows, (cell, hero) => cell.InitData(hero.heroId, this));
        Show(Account.CurHeroId);
        Hear(Account.OnSkinInfoRefreshAction, RefreshShow);
    }

    void Show(int heroId)
    {
        curHeroId = heroId;
        curHeroSkinId = Account.GetHeroData(heroId).skinId;
        skinList.Fill(
            skinItemGo,
            Config._HeroSkinConfig.GetHeroSkinIdList(heroId),
            (cell, skin) => cell.InitData(heroId, skin.skinId, this)
        );
        SelectGroupPanel(Heroes);
    }

    public void SelectGroupPanel(int page)
    {
        showPanelId = page;
        foreach (var tab in menuList)
            tab.Select(page);
        heroGroupGo.Shown = heroGo.Shown = page == Heroes;
        skinGroupGo.Shown = skinGo.Shown = page == Skins;
        SetShowActive();
    }

    void SetShowActive()
    {
        RefreshShow();
        modeParent.ShowHero(curHeroId, curHeroSkinId);
        effect.Stop();
        effect = this.Flash(effectGo, EffectSeconds);
    }

    public void SelectHeroSkin(int heroId)
    {
        if (heroId == curHeroId)
            return;
        OnHeroSkinLevelUpGrade(heroId);
        Show(heroId);
    }

    public void SelectHeroSkinOwn(int skinId)
    {
        foreach (var cell in skinList)
            cell.Select(skinId);
        curHeroSkinId = skinId;
        SetShowActive();
    }

    public void OnHeroSkinLevelUpGrade(int heroId)
    {
        foreach (var cell in heroList)
            cell.Select(heroId);
    }

    public void ChangeHeroSkin()
    {
        foreach (var cell in skinList)
            cell.Refresh();
    }

    public void RefreshShow()
    {
        if (showPanelId == Heroes)
            ShowHero();
        else
            ShowSkin();
    }

    void ShowHero()
    {
        var step = new HeroStep(curHeroId);
        var (hero, row) = (step.Hero, step.Row);
        nameText.TextId = row.nameId;
        mesText.TextId = row.mesId;
        levelText.Text = $"{hero.level}/{step.LevelLimit}";
        fillImage.Fill = (float)hero.level / step.LevelLimit;
        attackText.Text = Common.ConvertIntToString(Account.CalculateHeroBasePower(curHeroId));
        hpText.Text = Common.ConvertIntToString(Account.CalculateHeroBaseHp(curHeroId));
        UIStarItem.Show(starList, hero.gradeLevel, row.heroGrade.Count);
        levelUpBtnGo.Shown = step.CanLevel;
        gradeBtnGo.Shown = step.CanGrade;
        unlockBtnGo.Shown = !hero.isUnlocked;
        fullGo.Shown = step.IsFull;
        levelUpRedPoint.Shown = Account.GetCurHeroCoin >= step.LevelCost;
        gradeRedPoint.Shown = unlockRedPoint.Shown = step.Pieces >= step.GradeCost;
        levelUpText.ShowCost(Account.GetCurHeroCoin, step.LevelCost);
        gradeText.ShowCost(step.Pieces, step.GradeCost);
        unlockText.ShowCost(step.Pieces, step.GradeCost);
        gradeImage.Sprite = unlockImage.Sprite = step.PieceIcon;
    }

    void ShowSkin()
    {
        if (Config._HeroSkinConfig.GetInfo(curHeroSkinId) is not { } row)
            return;
        var hero = Account.GetHeroData(curHeroId);
        nameText.TextId = row.nameId;
        noEntryGo.Shown = row.entryList.Count == 0;
        for (var i = 0; i < entryList.Count; i++)
        {
            entryList[i].Shown = i < row.entryList.Count;
            entryList[i].Text =
                i < row.entryList.Count ? Texts.Lookup(Config._entryConfig.GetInfo(row.entryList[i])?.desId ?? 0) : "";
        }
        getText.TextId = row.mesId;
        usedGo.Shown = hero.skinId == row.skinId;
        skinUnlockGo.Shown = !hero.skinList.Contains(row.skinId);
        skinPieceImage.Sprite = Config._itemConfig.IconOf(row.skinPieceId);
        skinPieceText.ShowCost(Account.GetPieceNum(row.skinPieceId), row.costNum);
    }

    public void Btn_OnOpenHeroLevelUpClick() =>
        Screens.ShowDlg(UIDlgId.HeroLevelUp, Params.Factory.Create(curHeroSkinId));

    public void Btn_OnUnlockedClick()
    {
        if (request.IsRunning || Config._HeroSkinConfig.GetInfo(curHeroSkinId) is not { } row)
            return;
        if (
            Account.GetHeroData(row.heroId).skinList.Contains(row.skinId)
            || Account.GetPieceNum(row.skinPieceId) < row.costNum
        )
            return;
        request = Send.HeroUnlocked_Skin(
            Host,
            reply =>
            {
                Items.Spend(reply["items"], "HeroSkinUnlocked");
                Account.UnlockHeroSkin(row.heroId, row.skinId);
                if (!IsActive)
                    return;
                ChangeHeroSkin();
                SelectHeroSkinOwn(row.skinId);
            },
            row.heroId,
            row.skinId
        );
    }

    public void Btn_OnCloseClick() => Object.Hide();
}

// A hero's next step: what it costs, and whether there is one.
public readonly struct HeroStep(int heroId)
{
    public PlayerDataMgr.HeroData Hero { get; } = Account.GetHeroData(heroId);
    public HeroInfo Row { get; } = Config._heroConfig.GetInfo(heroId)!;

    public int LevelLimit => Row.levelLimit.At(Hero.gradeLevel - 1);
    public int GradeCost => Row.costNum.At(Hero.gradeLevel);
    public int Pieces => Account.GetPieceNum(Row.pieceId);
    public string PieceIcon => Config._itemConfig.IconOf(Row.pieceId);
    public HeroLevelInfo? Level => Config._heroLevelConfig.GetInfo(Hero.level);
    public int LevelCost => Level?.costNum ?? 0;

    public bool CanLevel => Hero.isUnlocked && Hero.level < LevelLimit;
    public bool CanGrade => Hero.isUnlocked && Hero.level == LevelLimit && Hero.gradeLevel < Row.heroGrade.Count;
    public bool IsFull => Hero.level == LevelLimit && Hero.gradeLevel == Row.heroGrade.Count;
}
