using Engine;
using Tables;
using static Game.BoxStageDataMgr;

namespace Game;

/// <summary>What a timed box held. Every box feeds the golden egg.</summary>
public sealed class OpenTimeBoxDlg : OpeningDlg
{
    public Picture fillImage;
    public Label fillText;
    public Element fillParentTrans;

    [NonSerialized]
    OpenBoxInfo chestInfo = new();

    [NonSerialized]
    bool isScoreEffect;

    static PetBoxConfig chestConfig => Config._petBoxConfig;

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not OpenBoxInfo opened)
            return;
        chestInfo = opened;
        isScoreEffect = false;
        Begin(opened.boxId, opened.num, opened.propList);
    }

    protected override void GoToShowPanel()
    {
        base.GoToShowPanel();
        closeBtnGo.Show();
        FeedEgg();
    }

    // The egg has this box's energy already, so the bar starts that much lower.
    void FeedEgg()
    {
        var egg = Boxes.GetGoldEggRecord();
        var most = Settings.PetEggMax;
        var gain = chestConfig.GetInfo(chestInfo.boxId)?.addSocre ?? 0;
        var now = egg.curGoldEggScore;
        Tween.KillAll(fillImage);
        Tween.KillAll(fillParentTrans);
        fillParentTrans.Zoom = 1;
        isScoreEffect = egg.openNum < 1 || now - gain > most;
        if (!isScoreEffect)
        {
            Show(most);
            return;
        }
        Show(now - gain);
        var beats = Math.Clamp(chestInfo.boxId - Item.WoodenBox + 1, 1, 4);
        Tween.Fill(fillImage, (float)now / most, .2f * beats).Then(() => fillText.Text = $"{now}/{most}");
        Tween
            .Sequence()
            .On(fillParentTrans)
            .Loop(beats)
            .Append(Tween.Scale(fillParentTrans, 1.1f, .05f))
            .Append(Tween.Scale(fillParentTrans, 1, .05f))
            .Append(Tween.Scale(fillParentTrans, 1.1f, .05f))
            .Append(Tween.Scale(fillParentTrans, 1, .05f));

        void Show(int energy)
        {
            fillImage.Fill = (float)energy / most;
            fillText.Text = $"{energy}/{most}";
        }
    }

    public override void Btn_OnCloseClick()
    {
        base.Btn_OnCloseClick();
        if (isScoreEffect)
            Overlay.CreateCurrencyEffect(Item.EggEnergy, fillParentTrans);
    }
}
