using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// Asks whether to play a cleared box stage again or to sweep it. A sweep brings its boxes without a fight.
/// </summary>
public sealed class BoxStageStartDlg : ScreenCycle
{
    // The state of the sweep button after the three of PaidBy.
    const int NoneLeft = 3;
    const int NoneLeftText = 6020006;

    public Element mopUpBtnGo_free,
        mopUpBtnGo_video,
        mopUpBtnGo_diamond,
        mopUpBtnGo_over;
    public Label freeMopUpText,
        diamondMopUpText;
    public List<UIPlayWindowBoxShow> boxList;

    [NonSerialized]
    UILevelAtBox lab;

    [NonSerialized]
    int curSelectChapter,
        mopUpPrice,
        stateId;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    // The sweeps that a day has, of each kind.
    static int mopUpNum_Free => Boxes.MopUpNumer_Free();
    static int mopUpNum_Video => Boxes.MopUpNumer_Video();
    static int mopUpNum_Diamond => Boxes.MopUpNumer_Diamond();

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not UILevelAtBox page)
            return;
        lab = page;
        curSelectChapter = page.GetCurSelectChapter;
        RefreshMopInfo();
    }

    public void RefreshMopInfo()
    {
        var record = Boxes.GetMopUpRecord();
        if (record.freeNum < mopUpNum_Free)
            stateId = PaidBy.Free;
        else if (record.videoNum < mopUpNum_Video)
            stateId = PaidBy.Video;
        else
            stateId = record.diamondNum < mopUpNum_Diamond ? PaidBy.Diamonds : NoneLeft;
        mopUpPrice = Settings.SweepPrice(record.diamondNum);
        mopUpBtnGo_free.Shown = stateId == PaidBy.Free;
        mopUpBtnGo_video.Shown = stateId == PaidBy.Video;
        mopUpBtnGo_diamond.Shown = stateId == PaidBy.Diamonds;
        mopUpBtnGo_over.Shown = stateId == NoneLeft;
        freeMopUpText.ShowFreeSweeps();
        diamondMopUpText.Text = mopUpPrice.ToString();
        for (var i = 0; i < boxList.Count; i++)
            boxList[i].SetBox(i < TimedBoxRules.Slots - Boxes.HaveBoxNumber());
        World.Log.Info($"stateId:{stateId}");
    }

    public void OnStartGameClick() => BoxStageContinueTip.Ask(BoxGameContinue);

    public void BoxGameContinue()
    {
        lab.BoxGameContinue();
        Object.Hide();
    }

    public void Btn_OnMopUpClick()
    {
        if (
            curSelectChapter >= Boxes.GetCurStageId
            || claim.IsRunning
            || stateId == PaidBy.Diamonds && !Wallet.HasDiamonds(mopUpPrice)
        )
            return;
        if (stateId == NoneLeft)
            Overlay.ShowCommonTipsEffect(NoneLeftText);
        else
            BoxStageContinueTip.Ask(() =>
            {
                if (stateId == PaidBy.Video)
                    Host.ShowAd(AdLocation.MopUp, () => MopUp(PaidBy.Video));
                else if (stateId == PaidBy.Free || Wallet.HasDiamonds(mopUpPrice))
                    MopUp(stateId);
            });
    }

    void MopUp(int type)
    {
        var stage = curSelectChapter;
        claim.Send(
            (host, cb) => Send.BoxStageMopUp(host, cb, stage, type),
            reply =>
            {
                var won = Boxes.BookMopUp(reply, type);
                Analytics.DoStatistics_BoxStageSweep((type + 1).ToString(), stage.ToString());
                if (!IsActive)
                    return;
                RefreshMopInfo();
                Offers.ShowAward(won);
            }
        );
    }
}

/// <summary>What the box page and its dialog both show of the day's sweeps.</summary>
static class Sweeps
{
    const int FreeText = 6000039;

    /// <summary>Shows how many of the day's free sweeps are left, and hides the label when none is.</summary>
    public static void ShowFreeSweeps(this Label label)
    {
        var left = Boxes.MopUpNumer_Free() - Boxes.GetMopUpRecord().freeNum;
        label.Shown = left > 0;
        label.ShowText(FreeText, left);
    }
}
