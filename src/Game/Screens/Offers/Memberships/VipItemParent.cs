using Engine;

namespace Game;

/// <summary>
/// Slides between the VIP pages: by the arrows, the wheel, or a drag over more than a fifth of the width.
/// </summary>
public sealed class VipItemParent : Component
{
    const float ShareThatTurns = .2f;

    public float pageFlipSpeed = 10;
    public List<Button> leftRightBtnImg;
    public List<Element> rewardPointGo; // one on each arrow
    public ScrollView view;

    [NonSerialized]
    int currentPage;

    [NonSerialized]
    IReadOnlyList<bool> rewards = [];

    [NonSerialized]
    float dragStartPos;

    bool isDragging => view.IsDragged;
    float targetPosX => view.Width * currentPage;
    float dragDistance => view.Offset.X - dragStartPos;

    protected override void Created()
    {
        view.DragBegan += () => dragStartPos = view.Offset.X;
        view.DragEnded += EndDrag;
        view.PageTurned += Turn;
    }

    /// <summary>
    /// Slides to a page, counted from 0. The arrows point to pages that still have a reward to take.
    /// </summary>
    public void Open(int page, IReadOnlyList<bool> hasReward)
    {
        rewards = hasReward;
        currentPage = Math.Clamp(page, 0, rewards.Count - 1);
        foreach (var arrow in leftRightBtnImg)
            arrow.Show();
        leftRightBtnImg[0].Grey = currentPage == 0;
        leftRightBtnImg[1].Grey = currentPage == rewards.Count - 1;
        rewardPointGo[0].Shown = rewards.Take(currentPage).Contains(true);
        rewardPointGo[1].Shown = rewards.Skip(currentPage + 1).Contains(true);
    }

    public void BtnLeft() => Turn(-1);

    public void BtnRight() => Turn(1);

    // Before the first reply there are no pages.
    void Turn(int by)
    {
        if (rewards.Count > 0)
            Open(currentPage + by, rewards);
    }

    void EndDrag()
    {
        view.Stop();
        if (MathF.Abs(dragDistance) > view.Width * ShareThatTurns)
            Turn(Math.Sign(dragDistance));
    }

    // The slide runs on real time: the dialog may be open over a run that stands still.
    protected override void Frame()
    {
        if (!isDragging)
            view.Offset = new(float.Lerp(view.Offset.X, targetPosX, Math.Min(pageFlipSpeed * Clock.RealDelta, 1)), 0);
    }
}
