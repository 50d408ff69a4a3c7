using Engine;
using Tables;

namespace Game;

/// <summary>
/// Celebrates a new level of the account. Its parameter is the level's rewards. It grants them when it is hidden or
/// shown again for the next level.
/// </summary>
public sealed class LevelUpTip : ScreenCycle
{
    const int LevelText = 1016003;

    public UIAwardItem itemGo;
    public Element groupTrans;
    public Label levelText,
        levelText_2;
    public string m_leveUpClip = "levelup";

    [NonSerialized]
    List<PropItem> newList = [];

    [NonSerialized]
    readonly List<UIAwardItem> itemList = [];

    [NonSerialized]
    WebRequest video = WebRequest.None;

    protected override void Enabled() => Sounds.PlayerSoundEffect(m_leveUpClip, 1);

    protected override void OnSetParams(Params param)
    {
        Book();
        newList = (List<PropItem>)param.Getobject()!;
        var level = Account.CurRoleLevel;
        levelText.Text = level.ToString();
        levelText_2.Text = Texts.Format(LevelText, level);
        itemList.Fill(itemGo, newList, (cell, item) => cell.InitData(item));
        Analytics.DoStatistics_ADShow("LevelUpDiamond", "LevelUpDiamond");
    }

    protected override void Disabled() => Book();

    void Book()
    {
        var rewards = newList;
        newList = [];
        foreach (var item in rewards)
        {
            Overlay.CreateCurrencyEffect(item.itemId, groupTrans);
            Items.ItemObtain(item, "RoleLevelUp");
        }
    }

    public void Btn_OnCloseCLick()
    {
        if (!video.IsRunning)
            Close();
    }

    void Close()
    {
        Object.Hide();
        Host.CheckLevelUpClick();
    }

    public void Btn_OnVedioClick()
    {
        if (video.IsRunning)
            return;
        Host.ShowAd(
            AdLocation.LevelUpDiamond,
            () =>
                video = Send.GetLevelUpDoubleDiamond(
                    Host,
                    reply =>
                    {
                        Account.BookRoleLevelVideo(reply);
                        if (IsActive)
                            Close();
                    }
                )
        );
    }
}
