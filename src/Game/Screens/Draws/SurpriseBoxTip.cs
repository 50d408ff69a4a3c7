using Engine;

namespace Game;

/// <summary>
/// The rules of the surprise box: "Surprise_01" those of the daily box, "Surprise_02" those of the bargains.
/// </summary>
public sealed class SurpriseBoxTip : ScreenCycle
{
    const int DailyNoteText = 7010026;
    static readonly int[] dailyRules = [7010021, 7010022, 7010023, 7010024];
    static readonly int[] bargainRules = [7010028, 7010029];

    public Label des,
        des2;

    protected override void OnSetParams(Params param)
    {
        switch (param.GetString())
        {
            case "Surprise_01":
                des.Text = ShopSteps.Lines(dailyRules);
                des2.TextId = DailyNoteText;
                break;
            case "Surprise_02":
                des.Text = ShopSteps.Lines(bargainRules);
                des2.Text = "";
                break;
        }
    }
}
