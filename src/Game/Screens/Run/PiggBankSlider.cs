using Engine;

namespace Game;

/// <summary>The piggy bank after a run: what the run brought goes in.</summary>
public sealed class PiggBankSlider : Component
{
    const float ClipSeconds = 1,
        FillSeconds = 40 / 60f;

    public Label intivalText,
        targetText,
        curValueText,
        payText;
    public Bar m_Slider;
    public Element goldBatTrans;

    /// <summary>Fills the bar by the run's diamonds, puts them into the bank, and then calls back.</summary>
    public void StartMove(Action cb) => Start(Move(cb));

    IEnumerator<Wait> Move(Action cb)
    {
        Shop.GetPiggBankInfo(out _, out var saved, out var pending, out var payId);
        var row = Config._piggyBankConfig.GetInfo(payId)!;
        var least = row.initialValue;
        var most = row.targetValue;
        intivalText.ShowNumber(least);
        targetText.ShowNumber(most);
        payText.Text = Offers.Price(payId);
        Show(saved);

        // The pig drops in and wobbles.
        Tween.KillAll(goldBatTrans);
        goldBatTrans.Zoom = 0;
        Motions.Steps(goldBatTrans, (1.25f, .3f), (.9f, .2f), (1.08f, .2f), (1, .3f));
        yield return Wait.Real(ClipSeconds);
        if (pending > 0)
        {
            var pulse = Tween
                .Sequence()
                .On(goldBatTrans)
                .Real()
                .Loop()
                .Append(Tween.Scale(goldBatTrans, 1.1f, .025f))
                .Append(Tween.Scale(goldBatTrans, .9f, .05f))
                .Append(Tween.Scale(goldBatTrans, 1, .025f));
            var goal = Math.Min(saved + pending, most);
            Tween.Number(saved, goal, FillSeconds, value => Show((int)value)).On(Object).Ease(Ease.Linear).Real();
            yield return Wait.Real(FillSeconds);
            pulse.Kill();
            goldBatTrans.Zoom = 1;
            Show(goal);
            Shop.AddPiggBank();
        }
        cb();

        void Show(int value)
        {
            m_Slider.Fill = (value - least) / (float)(most - least);
            curValueText.ShowNumber(value);
        }
    }
}
