using Engine;
using Game;
using static Game.Shown;

namespace Tests;

public sealed class DailyTaskTests
{
    [Fact]
    public void Open_tasks_lose_their_masks_when_the_gold_pass_is_delivered()
    {
        using var game = RichAccount.Play();
        Screens.ShowDlg(UIDlgId.Task);
        game.Play(.5);
        Assert.NotNull(Ui.Current.Root.FindShown("passMaskGo"));

        PassDataMgr.Instance.BuyGoldPass(addLv: 0);

        Assert.Null(Ui.Current.Root.FindShown("passMaskGo"));
    }
}
