/*
 * Offers a feature's reward for watching a video: the ad comes first, then the server claim, and
 * ModuleDataMgr records the feature so that Refresh shows it as finished.
 */
using Engine;
using static Tables.Enums;

namespace Game;

// A feature's one reward for a video.
public sealed class UIModuleControl : Component
{
    public GameModuleType m_Type = GameModuleType.Normal;
    /// <summary>
    /// Both shown on the label and sent with the claim.
    /// </summary>
    public int diamondNum = 30;
    public Element normalGo, redPointGo, finishGo;
    public Label diamondText;

    [NonSerialized] readonly Claim claim = new();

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

    /// <summary>
    /// The ad places must follow the order of the module types: type 1 gives ModuleVedio_01 itself,
    /// type 3 the place two further on.
    /// </summary>
    public void Btn_OnVedioClick() => WindowNodeControl.Instance.ShowAd(AdLocation.ModuleVedio_01 + (int)m_Type - 1, () =>
        claim.Send((host, reply) => ServerSystem.Instance.GetModuleVedioReward(host, reply, (int)m_Type, diamondNum), reply =>
        {
            var items = ProbabilityDropMgr.Instance.Gain(reply["item"], "ModuleReward");
            // Items and record are booked even if the screen has closed meanwhile; only the
            // display is skipped.
            ModuleDataMgr.Instance.AddModuleId((int)m_Type);
            if (!IsActive) return;
            Offers.ShowAward(items);
            Refresh();
        }));
}
