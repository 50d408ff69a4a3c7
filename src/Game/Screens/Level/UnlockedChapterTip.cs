using Engine;

namespace Game;

// A new chapter is open.
public sealed class UnlockedChapterTip : ScreenCycle
{
    public Label chapterText;
    public Picture iconImage;

    protected override void OnSetParams(Params param)
    {
        if (Config._stageConfig.GetInfo(param.GetInt()) is not { } stage)
            return;
        chapterText.TextId = stage.desId;
        iconImage.Sprite = Config._chapterIconConfig.GetSprite(stage.iconName);
        StayOpen(1);
    }

    public override void Btn_OnCloseClick()
    {
        if (StaysOpen)
            return;
        Object.Hide();
        Host.OnDequeueActionInvoke();
    }
}
