using Engine;

namespace Game;

// A new chapter is open.
public sealed class UnlockedChapterTip : ScreenCycle
{
    public Label chapterText = null!;
    public Picture iconImage = null!;

    [NonSerialized] bool isShowEnd;

    protected override void SetParams(Params param)
    {
        if (ConfigAssetsMgr.Instance._stageConfig.GetInfo(param.GetInt()) is not { } stage) return;
        chapterText.TextId = stage.desId;
        iconImage.Sprite = stage.iconName;
        isShowEnd = false;
        After(1, () => isShowEnd = true, TimeKind.Real);
    }

    public override void Btn_OnCloseClick()
    {
        if (!isShowEnd) return;
        Object.Hide();
        WindowNodeControl.Instance.OnDequeueActionInvoke();
    }
}
