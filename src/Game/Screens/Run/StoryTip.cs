using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>A few lines are spoken while the fight waits. What comes after depends on the kind of story.</summary>
public sealed class StoryTip : RunScreen
{
    static readonly Vector2 downVec3 = new(0, -1500),
        centerVec3 = default;
    const int LeftSpeaker = 1,
        RightSpeaker = 2; // anybody else narrates from the middle
    const float SlideSeconds = .5f,
        DimSeconds = .3f,
        TapApart = .5f;

    public Element moveTrans,
        nextGo;
    public Picture bgImage;
    public UIStoryItem leftItem,
        rightItem,
        centerItem;

    List<StoryInfo> storyList = [];
    int stepId = 1;
    bool isMoveStay; // the panel is sliding
    bool isWriting;
    bool isClickWait; // a tap has just counted
    Tween moveSequene;

    float bgAlpha;

    protected override Halt Holds => Halt.Play;

    protected override void Created() => bgAlpha = bgImage.Alpha;

    StoryInfo Line => storyList[stepId - 1];
    UIStoryItem Speaker =>
        Line.objectId switch
        {
            LeftSpeaker => leftItem,
            RightSpeaker => rightItem,
            _ => centerItem,
        };

    protected override void OnSetParams(Params param)
    {
        storyList = param.Getobject() as List<StoryInfo> ?? [];
        if (storyList.Count == 0)
        {
            Object.Hide();
            return;
        }
        stepId = 1;
        isWriting = false;
        isClickWait = false;
        isMoveStay = true;
        moveTrans.AnchoredPosition = downVec3;
        bgImage.Alpha = 0;
        nextGo.Hide();

        Account.OnStoryStartOrEndAction.Raise(Line.type, true);
        Start(StartStory());
    }

    IEnumerator<Wait> StartStory()
    {
        if (Line is { creatPropId: > 0, type: Enums.StoryType.LastBoss_Die })
            Director.CreateStoryProp(Line.creatPropId);
        yield return Wait.Real(Line.time_forward);
        Tween.Alpha(bgImage, bgAlpha, DimSeconds).Real();
        MoveUp(StartWriting);
        nextGo.Show();
    }

    public void MoveUp(Action cb)
    {
        foreach (var slot in (ReadOnlySpan<UIStoryItem>)[leftItem, rightItem, centerItem])
            slot.Object.Shown = slot == Speaker;
        // The hero speaks on the left, in the skin that he wears.
        if (Speaker == leftItem && Account.heroDic.TryGetValue(Account.CurHeroId, out var hero))
            leftItem.iconImage.Sprite = $"speaker({Config._itemConfig.IconOf(hero.skinId)})";
        Speaker.SetIcon(Line.prefabName, Speaker == centerItem ? 0 : 1, isModel: Speaker == rightItem);
        Slide(centerVec3, cb);
    }

    public void MoveDown(Action cb) => Slide(downVec3, cb);

    void Slide(Vector2 to, Action cb)
    {
        isMoveStay = true;
        moveSequene.Kill();
        moveSequene = Tween
            .Anchored(moveTrans, to, SlideSeconds)
            .Real()
            .Then(() =>
            {
                isMoveStay = false;
                cb();
            });
    }

    public void StartWriting()
    {
        isWriting = true;
        Speaker.StartWriting(Line.desId, () => isWriting = false);
    }

    /// <summary>Completes a line that is being typed; on a complete one, goes on to the next.</summary>
    public void Btn_OnNextClick()
    {
        if (isMoveStay || isClickWait)
            return;
        isClickWait = true;
        After(TapApart, () => isClickWait = false, TimeKind.Real);
        if (isWriting)
        {
            isWriting = false;
            Speaker.NextClick();
        }
        else
            MoveDown(() =>
            {
                if (stepId == storyList.Count)
                    TheEnd();
                else
                {
                    stepId++;
                    MoveUp(StartWriting);
                }
            });
    }

    public void Btn_OnSkipClick() => TheEnd();

    public void TheEnd() => Object.Hide();

    // However the tip closes, the story ends here, and only once.
    protected override void Disabled()
    {
        moveSequene.Kill();
        if (storyList.Count == 0)
        {
            base.Disabled();
            return;
        }
        var type = storyList[^1].type;
        var index = storyList[^1].index;
        storyList = [];
        if (type == Enums.StoryType.LastBoss_Die)
            Director.ResultClick(true);
        base.Disabled();
        Account.OnStoryStartOrEndAction.Raise(type, false);
        if (type is Enums.StoryType.LastBoss_Enter or Enums.StoryType.LastBoss_Die)
        {
            BattleCamera.MoveToPlayerUp(1);
            BattleScreens.AnimationPlay(true);
        }
        // A story that the server has not recorded plays again in the next run.
        Send.SubmitStoryRecord(
            Host,
            cb: null,
            index,
            result =>
            {
                if (result.IsAccepted)
                    Account.AddStoryId(index);
                else
                    World.Log.Info($"story {index}: {result.Text}");
            }
        );
    }
}
