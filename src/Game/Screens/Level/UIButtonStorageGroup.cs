using Engine;

namespace Game;

// The column of offers and events. With many of them the player can fold it to the first.
public sealed class UIButtonStorageGroup : Component
{
    public int maxTuckNum = 5; // from so many on it can be folded
    public Element loadGroup,
        tuckBtnGo,
        tuckSignGo,
        redPointGo,
        moreText,
        lessText;
    public List<UIButtonStorageItem> storgeList;

    public bool isTuckOpen = true;

    protected override void Enabled() => RefreshSwitch(isTuckOpen);

    public void Btn_OnSelectClick() => RefreshSwitch(!isTuckOpen);

    public void RefreshSwitch(bool isOpen)
    {
        isTuckOpen = isOpen;
        tuckSignGo.Turn = isOpen ? 180 : 0;
        moreText.Shown = !isOpen;
        lessText.Shown = isOpen;
        Refresh();
    }

    // Each cell holds one button, whose own rule says whether the account has it.
    public void Refresh()
    {
        var (count, hidesRed) = (0, false);
        foreach (var item in storgeList)
        {
            var isShowButton = item.GetShowState;
            item.Object.Shown = isShowButton && (isTuckOpen || count == 0);
            if (isShowButton)
                count++;
            hidesRed |= isShowButton && !item.Object.Shown && item.IsRed;
        }
        loadGroup.Shown = count > 0;
        tuckBtnGo.Shown = count >= maxTuckNum;
        redPointGo.Shown = hidesRed;
    }
}

public sealed class UIButtonStorageItem : Component
{
    [NonSerialized]
    UIRedPoint? point;

    public bool GetShowState => Object.Children is [{ Shown: true }, ..];
    public bool IsRed =>
        (point ??= Object.GetInChildren<UIRedPoint>().FirstOrDefault()) is { } found && UIRedPoint.IsOn(found.feature);
}
