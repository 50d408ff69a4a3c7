using Engine;

namespace Game;

/// <summary>
/// The rules of the surprise box: "Surprise_01" those of the daily box, "Surprise_02" those of the bargains.
/// </summary>
public sealed class SurpriseBoxTip : ScreenCycle
{
    public Label des,
        des2;

    protected override void OnSetParams(Params param)
    {
        switch (param.GetString())
        {
            case "Surprise_01":
                des.Text = ShopSteps.Lines(7010021, 7010022, 7010023, 7010024);
                des2.TextId = 7010026;
                break;
            case "Surprise_02":
                des.Text = ShopSteps.Lines(7010028, 7010029);
                des2.Text = "";
                break;
        }
    }
}
