using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>A feature's one gift of diamonds for a video.</summary>
public sealed class UIModuleControl : Component
{
    public GameModuleType m_Type = GameModuleType.Normal;
    public int diamondNum = 30;
    public Element normalGo,
        redPointGo,
        finishGo;
    public Button vedioBtn;
    public Label diamondText;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    protected override void Enabled()
    {
        Hear(Modules.OnModuleRewardRefreshAction, Refresh);
        diamondText.Text = diamondNum.ToString();
        Refresh();
    }

    void Refresh()
    {
        var isTaken = Modules.CheckModuleVideoShow((int)m_Type);
        finishGo.Shown = isTaken;
        normalGo.Shown = !isTaken;
        redPointGo.Shown = !isTaken;
    }

    public void Btn_OnVideoClick()
    {
        if (!claim.IsRunning)
            Host.ShowAd(AdLocation.ModuleVedio_01 + (m_Type - GameModuleType.Normal), AskReward);
    }

    void AskReward() =>
        claim.Send(
            (host, booked) => Send.GetModuleVedioReward(host, booked, (int)m_Type, diamondNum),
            reply =>
            {
                if (Modules.TakeReward((int)m_Type, reply) is { Count: > 0 } items && IsActive)
                    Offers.ShowAward(items);
            }
        );
}
