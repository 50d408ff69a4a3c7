using Engine;

namespace Game;

/// <summary>The jackpot of a round.</summary>
public sealed class RaffleAwardShow : Component
{
    public Picture iconImage;
    public Label titleText;
    public Element getGo,
        lockedGo,
        activeGo;

    /// <summary>Shows the jackpot of a round, from 1, as won, being played for or locked.</summary>
    public void Show(int round, string title, RaffleDataMgr.NewRaffleRecord raffle)
    {
        var jackpot = Config._NewRaffleConfig.GetBigInfo(round, 1);
        Object.Shown = jackpot != null;
        if (jackpot != null)
            iconImage.Sprite = Config._itemConfig.IconOf(jackpot.award.itemId);
        titleText.Text = title;
        getGo.Shown = raffle.isFinish || round < raffle.curRoundId;
        lockedGo.Shown = round > raffle.curRoundId;
        activeGo.Shown = !raffle.isFinish && round == raffle.curRoundId;
    }
}
