using Engine;
using Tables;

namespace Game;

/// <summary>The hero page over the gear page: all heroes and their skins, with the chosen one in the middle.</summary>
public sealed class UIHeroPanel : Component
{
    const int Heroes = 0,
        Skins = 1;
    const float EffectSeconds = 1;

    public List<UIHeroMenuItem> menuList;
    public Element heroGroupGo,
        skinGroupGo,
        skinGo,
        effectGo;
    public UIHeroSkinItem heroItemGo;
    public UIHeroSkinOwnItem skinItemGo;
    public ModelPicture modeParent;
    public Label nameText;

    // The hero's page.
    public HeroFigures heroGo;
    public Label mesText;
    public Element levelUpRedPoint,
        gradeRedPoint,
        unlockRedPoint;

    // The skin's page.
    public Element noEntryGo,
        usedGo,
        skinUnlockGo;
    public List<Label> entryList;
    public Label getText,
        skinPieceText;
    public Picture skinPieceImage;

    /// <summary>The hero and the skin that are on display.</summary>
    [NonSerialized]
    public int curHeroId = Item.FirstHero,
        curHeroSkinId = Item.FirstSkin;

    [NonSerialized]
    UIEquipmentPanel? eqPanel;

    [NonSerialized]
    int showPanelId;

    [NonSerialized]
    List<UIHeroSkinItem> heroList = [];

    [NonSerialized]
    List<UIHeroSkinOwnItem> skinList = [];

    [NonSerialized]
    Routine effect;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    protected override void Enabled()
    {
        for (var i = 0; i < menuList.Count; i++)
            menuList[i].InitData(i, this);
        curHeroId = Account.CurHeroId;
        heroList.Fill(heroItemGo, Config._heroConfig.Rows, (cell, hero) => cell.InitData(hero.heroId, this));
        Show(Account.CurHeroId);
        Hear(Account.OnSkinInfoRefreshAction, RefreshHeroCells);
        Hear(Account.OnSkinInfoRefreshAction, ChangeHeroSkin);
        Hear(Account.OnSkinInfoRefreshAction, RefreshShow);
    }

    /// <summary>Names the gear page that lies below; it is refreshed when this page closes.</summary>
    public void SetPaneInfo(UIEquipmentPanel panel) => eqPanel = panel;

    void RefreshHeroCells()
    {
        foreach (var cell in heroList)
            cell.Refresh();
    }

    void Show(int heroId)
    {
        curHeroId = heroId;
        skinList.Fill(
            skinItemGo,
            Config._HeroSkinConfig.GetHeroSkinIdList(heroId),
            (cell, skin) => cell.InitData(heroId, skin.skinId, this)
        );
        SelectGroupPanel(Heroes);
    }

    /// <summary>Shows the list of heroes (0) or the skins of the chosen hero (1).</summary>
    public void SelectGroupPanel(int page)
    {
        showPanelId = page;
        foreach (var tab in menuList)
            tab.Select(page);
        heroGroupGo.Shown = page == Heroes;
        heroGo.Object.Shown = page == Heroes;
        skinGroupGo.Shown = page == Skins;
        skinGo.Shown = page == Skins;
        // A skin that was only looked at comes off again.
        if (page == Heroes)
            PutOn(Account.GetHeroData(curHeroId).skinId);
        SetShowActive();
    }

    void PutOn(int skinId)
    {
        foreach (var cell in skinList)
            cell.Select(skinId);
        curHeroSkinId = skinId;
    }

    void SetShowActive()
    {
        RefreshShow();
        modeParent.ShowHero(curHeroId, curHeroSkinId);
        effect.Stop();
        effect = this.Flash(effectGo, EffectSeconds);
    }

    /// <summary>Puts a hero on display, in the skin that he wears.</summary>
    public void SelectHeroSkin(int heroId)
    {
        if (heroId == curHeroId)
            return;
        OnHeroSkinLevelUpGrade(heroId);
        Show(heroId);
    }

    /// <summary>Puts a skin on display.</summary>
    public void SelectHeroSkinOwn(int skinId)
    {
        PutOn(skinId);
        SetShowActive();
    }

    /// <summary>Moves the selection mark to a hero; no grade changes, despite the name.</summary>
    public void OnHeroSkinLevelUpGrade(int heroId)
    {
        foreach (var cell in heroList)
            cell.Select(heroId);
    }

    /// <summary>Refreshes the cells of the skins.</summary>
    public void ChangeHeroSkin()
    {
        foreach (var cell in skinList.Where(cell => cell.Object.Shown))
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
        nameText.TextId = step.heroInfo.nameId;
        mesText.TextId = step.heroInfo.mesId;
        heroGo.Show(step, withGain: false);
        levelUpRedPoint.Shown = step.HasCoins;
        gradeRedPoint.Shown = step.HasPieces;
        unlockRedPoint.Shown = step.HasPieces;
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
        if (Config._HeroSkinConfig.GetInfo(curHeroSkinId) is not { } row)
            return;
        if (
            Account.GetHeroData(row.heroId).skinList.Contains(row.skinId)
            || Account.GetPieceNum(row.skinPieceId) < row.costNum
        )
            return;
        claim.Send(
            (host, cb) => Send.HeroUnlocked_Skin(host, cb, row.heroId, row.skinId),
            reply =>
            {
                Account.BookSkin(row.heroId, row.skinId, reply);
                if (IsActive && curHeroId == row.heroId)
                    SelectHeroSkinOwn(row.skinId);
            }
        );
    }

    public void Btn_OnCloseClick()
    {
        eqPanel?.RefreshModeShow();
        Object.Hide();
    }
}
