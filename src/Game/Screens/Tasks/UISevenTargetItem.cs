using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>A reward for so many days on which the player came, or for so much money spent.</summary>
public sealed class UISevenTargetItem : Component
{
    public List<UIAwardItem> itemList;
    public Picture fillImage;
    public Element openGo,
        getBtnGo,
        purchasedGo;
    public Label mesText,
        progressText;

    [NonSerialized]
    int m_State;

    [NonSerialized]
    SevenTargetInfo m_Info;

    [NonSerialized]
    SevenDayDlg m_Dlg;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>Shows the target of that row.</summary>
    public void InitData(int index, SevenDayDlg dlg)
    {
        m_Dlg = dlg;
        m_Info = Config._SevenTargetConfig.GetInfo(index)!;
        UIAwardItem.Fill(itemList, m_Info.awardList, 95);
        mesText.Text = Texts.Format(m_Info.languageId, m_Info.value);
        Refresh();
    }

    public void Refresh()
    {
        m_State = Week.GetSevenTargetState(m_Info.taskType, m_Info.unit);
        getBtnGo.Shown = m_State == ClaimState.Done;
        purchasedGo.Shown = m_State == ClaimState.Claimed;
        openGo.Shown = m_State == ClaimState.Open;
        var reached =
            m_Info.taskType == SevenTargetType.MoneySpent ? Week.GetAccumulatedRecharge : Week.GetMaxTargetDay;
        progressText.Text = $"{MathF.Floor(reached)}/{m_Info.value}";
        fillImage.Fill = reached / m_Info.value;
    }

    public void Btn_OnGoToBuyClick()
    {
        if (m_Info.taskType == SevenTargetType.MoneySpent && m_State == ClaimState.Open)
            m_Dlg.SelectPage(SevenDayDlg.PackPage);
    }

    public void Btn_OnGetClick()
    {
        if (m_State == ClaimState.Done)
            claim.Send(
                (host, reply) => Send.GetSevenDayTargetReward(host, reply, m_Info.taskType, m_Info.unit),
                "SevenTargetAward",
                items =>
                {
                    Week.GetTargetTaskReward(m_Info.taskType, m_Info.unit);
                    Analytics.DoStatistics_SevenDayTargetTask(m_Info.index.ToString(), Week.GetMaxTargetDay.ToString());
                    if (IsActive)
                        Offers.ShowAward(items);
                }
            );
    }
}
