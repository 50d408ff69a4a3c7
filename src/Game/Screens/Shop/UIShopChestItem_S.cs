/*
 * Fills the star chest's card: the base class draws the shared part, then this class adds the star
 * piece limit, the points per draw and the clock of the days left.
 */
using Engine;

namespace Game;

/// <summary>The star chest, which stands in the shop for a time.</summary>
public sealed class UIShopChestItem_S : ShopChestPair
{
    const int PointsText = 3010047;

    public Label timesDestribeText_50,
        scoreText;
    public CountdownText countDownText;

    public override void OnRefresh()
    {
        base.OnRefresh();
        timesDestribeText_50.Text = Texts.Format(Words.StarPieceWithin, chestInfo.sMinimunTimes);
        scoreText.Text = Texts.Format(PointsText, boxInfo.integral);
        UpdateRemainTime();
    }

    void UpdateRemainTime() => countDownText.Set(Shop.S_BoxDayNum);
}
