using Engine;
using Tables;

namespace Game;

// Comes by itself after a won run, and goes with the last pack.
public sealed class ChapterGiftDlg : ScreenCycle
{
    public UIChapterGiftGroup giftGroup;

    protected override void Created() =>
        giftGroup.OnBuyChapterGiftAction = () =>
        {
            if (!Account.IsHaveChapterGift())
                Object.Hide();
        };

    public void Btn_OnCLoseClick() => Object.Hide();
}
