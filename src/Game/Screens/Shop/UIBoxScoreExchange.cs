/*
 * Draws the points as text, as a fill and as two marks that appear once the threshold in Settings
 * is reached. It redraws on enabling, when the score event is raised and after an exchange, whose
 * reply goes through Shop.TakeScoreReward.
 */
using Engine;

namespace Game;

/// <summary>The shop's bar of chest points. When it is full, a press exchanges them for a star piece.</summary>
public sealed class UIBoxScoreExchange : Component
{
    public Label exchangeText;
    public Picture fiilImage;
    public Element effectGo,
        redPointGo;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static int maxNum => Settings.EqptExchangeValue;

    protected override void Enabled()
    {
        Hear(Shop.OnAddBoxScoreAction, OnRefresh);
        OnRefresh();
    }

    public void OnRefresh()
    {
        var curNum = Shop.GetBoxScoreAccumulate;
        exchangeText.Text = $"{curNum}/{maxNum}";
        // Without the cast, integer division would give 0 until the bar is full; 30 of 120 gives
        // .25.
        fiilImage.Fill = (float)curNum / maxNum;
        effectGo.Shown = curNum >= maxNum;
        redPointGo.Shown = curNum >= maxNum;
    }

    public void Btn_OnGetAwardClick()
    {
        if (Shop.GetBoxScoreAccumulate < maxNum)
            return;
        claim.Send(
            Send.BoxScore_Reward,
            reply =>
            {
                // Taken before the IsActive check, so the reward is handled even if the player has
                // left.
                var items = Shop.TakeScoreReward(reply);
                if (!IsActive)
                    return;
                if (items.Count > 0)
                    Screens.ShowTip(UITipId.GoldEquipmentShow, Params.Factory.Create(items[0]));
                OnRefresh();
            }
        );
    }
}
