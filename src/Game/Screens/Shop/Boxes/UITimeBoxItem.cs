using Engine;
using Protocol;
using static Game.BoxStageDataMgr;

namespace Game;

/// <summary>A slot for a won box. The first four count down and open; those behind wait for their place.</summary>
public sealed class UITimeBoxItem : Component
{
    const int LiveSlots = 4;

    public Element noneGo,
        haveGo,
        cdOverGo,
        overLightGo,
        timeIconGo,
        stateGo_cdStay,
        stateGo_Idle,
        stateGo_cdOver,
        redPointGo,
        stateGo;
    public Picture iconImage,
        fillImage;
    public Label timeText;

    [NonSerialized]
    int m_BoxId;

    [NonSerialized]
    TimeBoxRecord? m_tb;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    bool IsLive => m_BoxId < LiveSlots;

    /// <summary>Shows the box in a slot, from 0, or the empty slot.</summary>
    public void InitData(int slot)
    {
        m_BoxId = slot;
        m_tb = Boxes.GetTimeBoxRecordByListId(slot);
        noneGo.Shown = m_tb == null;
        haveGo.Shown = m_tb != null;
        stateGo.Shown = m_tb != null && IsLive;
        redPointGo.Shown = IsLive && m_tb is { state: TimeBoxState.Ready };
        if (m_tb == null)
            return;
        iconImage.Sprite = Config._itemConfig.IconOf(m_tb.boxId);
        fillImage.Sprite = iconImage.Sprite;
        var state = IsLive ? m_tb.state : -1;
        fillImage.Shown = state == TimeBoxState.Counting;
        timeIconGo.Shown = fillImage.Shown;
        stateGo_cdStay.Shown = fillImage.Shown;
        cdOverGo.Shown = state == TimeBoxState.Ready;
        overLightGo.Shown = cdOverGo.Shown;
        stateGo_cdOver.Shown = cdOverGo.Shown;
        stateGo_Idle.Shown = state == TimeBoxState.Waiting;
        timeText.Shown = state is TimeBoxState.Waiting or TimeBoxState.Counting;
        timeText.Text = TimeBoxes.Time(m_tb.Row()?.lockTime ?? 0);
        UpdateCd();
    }

    protected override void Frame() => UpdateCd();

    void UpdateCd()
    {
        if (!IsLive || m_tb is not { state: TimeBoxState.Counting } || m_tb.Row() is not { } row)
            return;
        var left = MathF.Max(m_tb.Left(), 0);
        fillImage.Fill = left / row.lockTime;
        timeText.Text = TimeBoxes.Time(left);
        // On hearing this the page fills all its slots again.
        if (m_tb.Left() < 0)
            Boxes.TimeBoxCDOver(m_tb.boxInsId);
    }

    public void Btn_OnBoxClick()
    {
        if (!IsLive || m_tb == null)
            return;
        if (m_tb.state != TimeBoxState.Ready)
            Screens.ShowDlg(UIDlgId.TimeBoxShow, Params.Factory.Create(m_tb.boxInsId));
        else if (ShopSteps.HasPetCells(1))
            TimeBoxes.Take(
                claim,
                m_tb,
                TimeBoxOp.Open,
                opened =>
                {
                    if (IsActive)
                        TimeBoxes.Show(opened);
                }
            );
    }
}
