using Engine;

namespace Game;

/// <summary>
/// Explains the surprise box. It is opened with <see cref="OfDailyBox"/> or <see cref="OfBargains"/>.
/// </summary>
public sealed class SurpriseBoxTip : ScreenCycle
{
    /// <summary>Which rules to show.</summary>
    public const string OfDailyBox = "Surprise_01",
        OfBargains = "Surprise_02";

    const int DailyNoteText = 7010026;
    static readonly int[] dailyRules = [7010021, 7010022, 7010023, 7010024];
    static readonly int[] bargainRules = [7010028, 7010029];

    public Label des,
        des2;

    protected override void OnSetParams(Params param)
    {
        switch (param.GetString())
        {
            case OfDailyBox:
                des.Text = ShopSteps.Lines(dailyRules);
                des2.TextId = DailyNoteText;
                break;
            case OfBargains:
                des.Text = ShopSteps.Lines(bargainRules);
                des2.Text = "";
                break;
        }
    }
}
