using Engine;

namespace Game;

/// <summary>Announces a new chapter. Its parameter is the chapter's first stage.</summary>
public sealed class UnlockedChapterTip : ScreenCycle
{
    public Label chapterText;
    public Picture iconImage;
    public UIStageFoes foes;

    // The tip cannot be closed in its first second.
    bool isShowEnd => !isWaiting;

    protected override void OnSetParams(Params param)
    {
        var stage = Config._stageConfig.GetInfo(param.GetInt())!;
        chapterText.TextId = stage.desId;
        iconImage.Sprite = Config._chapterIconConfig.GetSprite(stage.iconName);
        foes.InitData(Config._stageConfig.GetInfoList(stage.chapterId)![^1]);
        StayOpen(1);
    }

    public override void Btn_OnCloseClick()
    {
        if (!isShowEnd)
            return;
        Object.Hide();
        Host.OnDequeueActionInvoke();
    }
}
