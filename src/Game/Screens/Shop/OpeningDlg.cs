using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// Something opens: one thing after the other comes out, then all lie side by side. They are the player's before it begins.
public abstract class OpeningDlg : ScreenCycle
{
    public Label nameText,
        qualityText;
    public Element groupTrans,
        continueBtnGo,
        skipBtnGo,
        closeBtnGo,
        closeBackGo,
        showPanel,
        openBoxPanel;
    public UIAwardItem itemGo,
        showItem;
    public UIEquipmentEffectShow showAni; // the light about showItem
    public List<BoxAnimatorItem> aniList;

    [NonSerialized]
    List<UIAwardItem> propList = [];

    [NonSerialized]
    List<PropItem> items = [];

    [NonSerialized]
    int boxId;

    // Things to come out, and how many still have to, the one on the screen among them.
    protected int maxNum { get; private set; }
    protected int cliclkBoxTimes { get; private set; }

    protected override void Enabled() => Sounds.PlayerSoundEffect("chest", 1);

    // "num" draws; a reply may bring fewer things or more, which only the summary shows.
    protected void Begin(int boxId, int num, List<PropItem> items)
    {
        StopRoutines();
        this.boxId = boxId;
        this.items = items;
        foreach (var chest in aniList)
            chest.Object.Shown = chest.boxId == boxId;
        closeBtnGo.Hide();
        closeBackGo.Hide();
        cliclkBoxTimes = maxNum = Math.Min(num, items.Count);
        propList = UIAwardItem.Fill(itemGo, groupTrans, items);
        foreach (var cell in propList)
        {
            cell.Object.Hide();
            if (cell.m_Item.itemId is >= 1010101 and <= 1070100)
                Host.OnGetNewEquipment(cell.m_Item.itemId);
        }
        showPanel.Hide();
        openBoxPanel.Show();
        if (maxNum > 0)
            ShowItemInfo();
        else
            GoToShowPanel();
    }

    void ShowItemInfo()
    {
        nameText.Text = qualityText.Text = "";
        showAni.Object.Hide();
        skipBtnGo.Hide();
        continueBtnGo.Hide();
        BeforeItem();
        foreach (var chest in aniList)
            if (chest.boxId == boxId)
                chest.Play();
        After(.2f, () => Reveal(items[maxNum - cliclkBoxTimes]));
    }

    void Reveal(PropItem item)
    {
        var (quality, isStar) = ShopSteps.QualityOf(item.itemId);
        nameText.TextId = ShopSteps.Item(item.itemId)?.nameId ?? 0;
        qualityText.Text = Bag.GetEquipmentTitleName(quality, 0);
        nameText.Tint = qualityText.Tint = SpriteResoursControl.Instance.GetEquipmentColor((EquipmentQuality)quality);
        showItem.InitData(item);
        showAni.Object.Show();
        showAni.SetEffect(quality, isStar);
        showAni.Appear(quality);
        skipBtnGo.Shown = maxNum > 1;
        OnOpenBoxEnd();
    }

    // What else stands beside a thing that has come out.
    protected virtual void BeforeItem() { }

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

    protected virtual void GoToShowPanel()
    {
        StopRoutines();
        showPanel.Show();
        openBoxPanel.Hide();
        Start(ItemTween());
    }

    IEnumerator<Wait> ItemTween()
    {
        yield return Wait.NextFrame;
        foreach (var cell in propList)
        {
            yield return Wait.Real(.15f);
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
        var guides = Guides;
        if (guides.m_ForceGuideQueue.Count > 0)
            Finger.Point(guides.ForceGuideDequeue());
    }
}
