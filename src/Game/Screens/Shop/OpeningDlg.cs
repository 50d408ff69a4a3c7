using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>
/// The opening of a chest or box: one thing after the other comes out, then all lie side by side.
/// It only shows them; they were booked before it began.
/// </summary>
public abstract class OpeningDlg : ScreenCycle
{
    const string PlainLight = "grape";

    public Label nameText,
        qualityText;
    public Grid groupTrans;

    /// <summary>The buttons, the two panels and the plate of the name.</summary>
    public Element continueBtnGo,
        skipBtnGo,
        closeBtnGo,
        closeBackGo,
        showPanel,
        openBoxPanel,
        namePlate;
    public Picture stageRays,
        stageGlow;
    public UIAwardItem itemGo,
        showItem;
    public UIEquipmentEffectShow showAni; // the light about showItem
    public List<BoxAnimatorItem> aniList;
    public string openBoxClip = "chest";

    [NonSerialized]
    List<UIAwardItem> propList = [];

    [NonSerialized]
    List<PropItem> items = [];

    [NonSerialized]
    int boxId;

    [NonSerialized]
    int maxNum; // things that come out one by one

    [NonSerialized]
    int cliclkBoxTimes; // how many of them are left, counting the one on the screen

    BoxAnimatorItem? Chest => aniList.Find(chest => chest.boxId == boxId);

    protected override void Enabled() => Sounds.PlayerSoundEffect(openBoxClip, 1);

    /// <summary>Starts an opening of so many draws. Things beyond that number are shown only in the summary.</summary>
    protected void Begin(int boxId, int num, List<PropItem> items)
    {
        StopRoutines();
        this.boxId = boxId;
        this.items = items;
        foreach (var chest in aniList)
            chest.Object.Shown = chest.boxId == boxId;
        closeBtnGo.Hide();
        closeBackGo.Hide();
        maxNum = Math.Min(num, items.Count);
        cliclkBoxTimes = maxNum;
        ShowpropList();
        Light(PlainLight);
        showPanel.Hide();
        openBoxPanel.Show();
        if (maxNum > 0)
            ShowItemInfo();
        else
            GoToShowPanel();
    }

    // Fills the summary; its cells stay hidden until they pop in.
    void ShowpropList()
    {
        propList = UIAwardItem.Fill(itemGo, groupTrans, items);
        UIAwardItem.PutOnStage(groupTrans, propList);
        foreach (var cell in propList)
        {
            cell.Object.Hide();
            if (ItemConfig.IsEquipment(cell.m_Item.itemId))
                Host.OnGetNewEquipment(cell.m_Item.itemId);
        }
    }

    void ShowItemInfo()
    {
        namePlate.Hide();
        showAni.Object.Hide();
        skipBtnGo.Hide();
        continueBtnGo.Hide();
        BeforeItem();
        Chest?.Play();
        After(.2f, () => Reveal(items[maxNum - cliclkBoxTimes]));
    }

    void Reveal(PropItem item)
    {
        var (quality, isStar) = ShopSteps.QualityOf(item.itemId);
        nameText.TextId = ShopSteps.NameOf(item.itemId);
        qualityText.Text = Bag.GetEquipmentTitleName(quality, 0);
        nameText.Tint = SpriteResoursControl.Instance.GetEquipmentColor((EquipmentQuality)quality);
        qualityText.Tint = nameText.Tint;
        namePlate.Skin = Ui.Current.Skin($"toast quality{quality} r40 rim5");
        namePlate.Show();
        Light($"quality{quality}");
        Chest?.Shine(stageRays.Tint);
        showItem.InitData(item);
        showAni.Object.Show();
        showAni.SetEffect(quality, isStar);
        showAni.Appear(quality, isStar);
        skipBtnGo.Shown = maxNum > 1;
        OnOpenBoxEnd();
    }

    // The stage's light is painted once, in white, and takes any colour from here.
    void Light(string ramp)
    {
        stageRays.Tint = Ui.Current.Palette.Ramp(ramp).Hi;
        stageGlow.Tint = stageRays.Tint;
    }

    /// <summary>Runs when the chest shuts for the next thing: hides what stood beside the last one.</summary>
    protected virtual void BeforeItem() { }

    /// <summary>Runs when a thing has come out: shows the way on.</summary>
    public virtual void OnOpenBoxEnd() => continueBtnGo.Show();

    public void Btn_OnContinueClick()
    {
        cliclkBoxTimes--;
        if (cliclkBoxTimes > 0)
            ShowItemInfo();
        else if (maxNum >= 2)
            GoToShowPanel();
        else
            Btn_OnCloseClick();
    }

    public void Btn_OnSkipClick() => GoToShowPanel();

    /// <summary>Leaves the opening and shows all things side by side.</summary>
    protected virtual void GoToShowPanel()
    {
        StopRoutines();
        showPanel.Show();
        openBoxPanel.Hide();
        Light(PlainLight);
        OnShowAwardTween();
    }

    /// <summary>Lets the summary's cells pop in, one after the other.</summary>
    public void OnShowAwardTween() => Start(ItemTween());

    IEnumerator<Wait> ItemTween()
    {
        yield return Wait.NextFrame;
        var due = Clock.RealTime;
        foreach (var cell in propList)
        {
            // Counted by the clock: waits of their own would each lose a part of a frame.
            due += .15;
            yield return Wait.Real((float)(due - Clock.RealTime));
            var element = (Element)cell.Object;
            element.Show();
            element.Zoom = 0;
            Motions.Steps(element, (1.2f, .15f), (.9f, .1f), (1, .1f));
            Sounds.PlaySoundByType(SoundType.PropItemShow);
        }
        AllShown();
    }

    protected virtual void AllShown() { }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Shop.OnOpenChestRefreshClick.Raise();
        Finger.Next();
    }
}
