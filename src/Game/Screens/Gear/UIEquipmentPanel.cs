using Engine;
using Tables;

namespace Game;

// The hero with his gear, his figures and the bag.
public sealed class UIEquipmentPanel : Component
{
    const int FirstSortText = 1908010;

    public UIRoleGroup roleGroup;
    public UIEquipmentGroup equipmentGroup;
    public List<UIDrawingItem> drawingGroup;
    public Element composeRedPointGo,
        petRedPointGo,
        heroRedPoint,
        heroBtnGo,
        collectionBtnGo;
    public Element collectionPanelGo,
        heroPanelGo;
    public Label sortText;

    [NonSerialized]
    public int curSortId = 1;

    static bool IsHeroOpen => Account.CurChapterId > GameParam.UnLockChapter_Hero;

    protected override void Enabled()
    {
        Hear(Bag.OnRefreshEquipmentAction, InitData);
        Hear(Account.OnSkinInfoRefreshAction, HeroRedPointRefresh);
        collectionPanelGo.Hide();
        heroPanelGo.Hide();
        collectionBtnGo.Show();
        heroBtnGo.Grey = !IsHeroOpen;
        petRedPointGo.Shown = Pets.IsAddNewPet;
        HeroRedPointRefresh();
        InitData();
        Host.EquiipmentData(() =>
        {
            if (IsActive)
                InitData();
        });
    }

    public void HeroRedPointRefresh() => heroRedPoint.Shown = Account.IsLevelUpOrUnlockedRedPoint();

    public void InitData()
    {
        curSortId = Bag.GetSortId();
        sortText.TextId = FirstSortText + curSortId - 1;
        roleGroup.RefreshRoleInfo();
        equipmentGroup.RefreshEquipmentInfo();
        foreach (var item in drawingGroup)
            item.RefreshNum();
        composeRedPointGo.Shown = Bag.IsCheckCompose();
        ShowMergeGuide();
    }

    // Not while the finger points at something else.
    void ShowMergeGuide()
    {
        if (!Bag.IsCheckFastCompose() || Account.CurChapterId <= 2 || Screens.IsShowByTip(UITipId.ForceGuide))
            return;
        const Enums.GuideStepEnum step = Enums.GuideStepEnum.Compose_BtnClick;
        if (Guides.IsFullGuideStep(step))
            Guides.ForceGuideEnqueue(step);
        if (Guides.m_ForceGuideQueue.Contains(step))
            Finger.Point(Guides.ForceGuideDequeue());
    }

    public void Btn_OnSortClick()
    {
        curSortId = curSortId % 3 + 1;
        Bag.SetSortId(curSortId);
        sortText.TextId = FirstSortText + curSortId - 1;
        equipmentGroup.RefreshEquipmentInfo();
    }

    public void Btn_OnComposeClick()
    {
        Screens.ShowDlg(UIDlgId.Compose);
        if (Guides.CurGuideStep == Enums.GuideStepEnum.Compose_BtnClick)
            Finger.Point(Enums.GuideStepEnum.Compose_FastBtn);
    }

    public void Btn_OnCollectionClick() => collectionPanelGo.Show();

    public void Btn_OnHeroPanelClick()
    {
        if (IsHeroOpen)
            heroPanelGo.Show();
        else
            Overlay.ShowCommonTipsEffect(Texts.Format(Words.PassFirst, "2-3"));
    }

    // The pets have a page of their own; while it is locked its place below says why.
    public void Btn_OnPetPanelClick()
    {
        Pets.IsAddNewPet = false;
        petRedPointGo.Hide();
        MenuBar.Choose(UIMenuBar.MenuType.Pet);
    }

    public void Btn_OnFastWearUpClick()
    {
        if (Bag.FastWearUp())
        {
            InitData();
            Send.Equipment_Wear(Host, null, Bag.GetOnWearIdList());
        }
        Finger.Done(Enums.GuideStepEnum.Equipment_WearUp, Host.OnDequeueActionInvoke);
    }
}

// The bag: all that is not worn.
public sealed class UIEquipmentGroup : Component
{
    public UIEquipmentItem itemGo;
    public Label countText;

    [NonSerialized]
    List<UIEquipmentItem> equipmentList = [];

    public void RefreshEquipmentInfo()
    {
        var bag = Bag.GetEquipmentDic().Values.Where(piece => !piece.isWear).ToList();
        countText.Text = bag.Count.ToString();
        equipmentList.Fill(itemGo, Bag.InOrder(Bag.GetSortId(), bag), (cell, id) => cell.InitData(id));
    }
}
