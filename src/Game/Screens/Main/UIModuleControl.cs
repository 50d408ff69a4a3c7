using Engine;
using static Tables.Enums;

namespace Game;

// A feature's one gift of diamonds for a video.
public sealed class UIModuleControl : Component
{
    public GameModuleType m_Type = GameModuleType.Normal;
    public int diamondNum = 30;
    public Element normalGo,
        redPointGo,
        finishGo;
    public Label diamondText;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    protected override void Enabled()
    {
        diamondText.Text = diamondNum.ToString();
        Refresh();
    }

    void Refresh()
    {
        finishGo.Shown = ModuleDataMgr.Instance.CheckModuleVideoShow((int)m_Type);
        normalGo.Shown = redPointGo.Shown = !finishGo.Shown;
    }

    public void Btn_OnVideoClick()
    {
        if (request.IsRunning)
            return;
        Host.ShowAd(
            AdLocation.ModuleVedio_01 + ((int)m_Type - 1),
            () =>
                request = Send.GetModuleVedioReward(
                    Host,
                    reply =>
                    {
                        if (!reply.Has("item"))
                            return;
                        var items = Items.Gain(reply["item"], "ModuleReward");
                        ModuleDataMgr.Instance.AddModuleId((int)m_Type);
                        if (!IsActive)
                            return;
                        Offers.ShowAward(items);
                        Refresh();
                    },
                    (int)m_Type,
                    diamondNum
                )
        );
    }
}
