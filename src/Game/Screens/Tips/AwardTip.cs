using Engine;
using Tables;

namespace Game;

/// <summary>
/// Presents items that have been granted, one after the other. Its parameter is their list; it books nothing. When it
/// closes, their icons fly to their counters.
/// </summary>
public sealed class AwardTip : ScreenCycle
{
    const float Locked = .3f,
        Apart = .12f;
    const int InView = 15;

    public UIAwardItem itemGo;
    public Grid groupTrans;
    public ScrollView m_Scroll;
    public Element awardTitle,
        repairTitle,
        namePlate;
    public Label nameText;

    [NonSerialized]
    List<UIAwardItem> itemList = [];

    [NonSerialized]
    List<PropItem> list = [];

    protected override void OnSetParams(Params param)
    {
        list = param.Getobject() as List<PropItem> ?? [];
        var isRepair = Get<NewUITip>()?.tip == UITipId.RepairOrder;
        awardTitle.Shown = !isRepair;
        repairTitle.Shown = isRepair;
        StopRoutines();
        StayOpen(Locked);
        itemList = UIAwardItem.Fill(itemGo, groupTrans, list);
        // A list that is too short to scroll lets presses through, so that a press on it closes the tip.
        m_Scroll.ReceivesRays = list.Count > InView;
        var times = UIAwardItem.PutOnStage(groupTrans, itemList);
        // The large cells of a few reach beyond the view.
        m_Scroll.Clips = times == 1;
        namePlate.Shown = list.Count == 1;
        if (list is [var only])
            nameText.TextId = ShopSteps.NameOf(only.itemId);
        // The name comes with its thing, and has its place before.
        namePlate.Zoom = 0;
        foreach (var cell in itemList)
        {
            cell.Enlarge(110 * times);
            ((Element)cell.Object).Zoom = 0;
        }
        Start(Create());
    }

    IEnumerator<Wait> Create()
    {
        m_Scroll.Size = new(750, 180);
        yield return Wait.NextFrame;
        var begun = Clock.RealTime;
        for (var i = 0; i < itemList.Count; i++)
        {
            // Each wait is measured from the start. Separate waits would each run over by part of a frame.
            yield return Wait.Real((float)(begun + Apart * (i + 1) - Clock.RealTime));
            Motions.Steps((Element)itemList[i].Object, (1.5f, .15f), (.9f, .1f), (1, .1f));
            if (namePlate.Shown)
                Motions.Steps(namePlate, (1, .15f));
            Sounds.PlaySoundByType(SoundType.PropItemShow);
            if (i == 5)
                m_Scroll.Size = new(750, 280);
            if (i == 10)
                m_Scroll.Size = new(750, 400);
        }
    }

    public override void Btn_OnCloseClick()
    {
        if (isWaiting)
            return;
        Object.Hide();
        foreach (var itemId in list.Select(item => item.itemId).Distinct())
            Overlay.CreateCurrencyEffect(itemId, groupTrans);

        if (!Guides.GoOnAfterAward())
            Host.CheckLevelUpClick();
    }
}
