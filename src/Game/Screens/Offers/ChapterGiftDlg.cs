namespace Game;

/// <summary>
/// The chapter packs. The dialog comes by itself after a won run and closes when the last pack is bought.
/// </summary>
public sealed class ChapterGiftDlg : ScreenCycle
{
    public UIChapterGiftGroup giftGroup;

    protected override void Enabled()
    {
        Hear(giftGroup.OnBuyChapterGiftAction, CloseWhenSoldOut);
        var passed = Enumerable.Range(1, Account.CurChapterId - 1);
        giftGroup.SetGiftChapter(passed.LastOrDefault(chapter => !Account.CheckBuyChapterGift(chapter)));
    }

    void CloseWhenSoldOut()
    {
        if (!Account.IsHaveChapterGift())
            Object.Hide();
    }

    public void Btn_OnCLoseClick() => Object.Hide();
}
