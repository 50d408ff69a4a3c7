using Engine;
using Tables;

namespace Game;

// A page for each VIP level, with its points, privileges, reward and pack.
public sealed class VipDlg : ScreenCycle
{
    public VipItem vipItem;
    public VipItemParent vipItemParent;
    public Element pages,
        vipTip;

    [NonSerialized]
    List<VipItem> vipItemList = [];

    static List<VIPLevelInfo> Levels => Config.vipLevelConfig.Rows;

    protected override void Created() => vipItemList = CellList.Copies(vipItem, pages, Levels.Count);

    protected override void Enabled()
    {
        vipTip.Hide();
        Init();
    }

    // Every reply with all VIP data fills the pages, whoever asked for it.
    public void Init()
    {
        Vip.ActionBack1 = Rebuild;
        Send.GetVipData(this, Vip.GetVipDataBack);
    }

    // It opens on the level just reached, or on the next one to reach.
    void Rebuild()
    {
        for (var i = 0; i < vipItemList.Count; i++)
            vipItemList[i].Init(i, this);
        vipTip.Hide();
        var next = Levels.FindIndex(level => level.f_exp >= Vip.vipData.currentExp);
        vipItemParent.Select(next < 0 ? Levels.Count - 1 : next, Levels.Count);
    }

    public void OnBtnClick(string button)
    {
        if (button == "Btn_Close")
            Object.Hide();
        else
            vipTip.Shown = button == "VipTipBtn";
    }
}

// The pages side by side. A drag over more than a fifth of the width turns one, and so do the arrows.
public sealed class VipItemParent : Component
{
    const float Turns = .2f;

    public float pageFlipSpeed = 10;
    public List<Button> leftRightBtnImg;
    public ScrollView view;

    [NonSerialized]
    int currentPage,
        pageCount = 5;

    [NonSerialized]
    float dragStartPos;

    protected override void Created()
    {
        view.DragBegan += () => dragStartPos = view.Offset.X;
        view.DragEnded += () =>
        {
            view.Stop();
            var share = (view.Offset.X - dragStartPos) / view.Width;
            if (MathF.Abs(share) > Turns)
                Select(currentPage + Math.Sign(share), pageCount);
        };
    }

    public void Select(int page, int count)
    {
        pageCount = count;
        currentPage = Math.Clamp(page, 0, count - 1);
        leftRightBtnImg[0].Grey = currentPage == 0;
        leftRightBtnImg[1].Grey = currentPage == count - 1;
    }

    protected override void Frame()
    {
        if (!view.IsDragged)
            view.Offset += new System.Numerics.Vector2(
                (view.Width * currentPage - view.Offset.X) * Math.Min(pageFlipSpeed * Clock.Delta, 1),
                0
            );
    }

    public void BtnLeft() => Select(currentPage - 1, pageCount);

    public void BtnRight() => Select(currentPage + 1, pageCount);
}
