using Engine;
using Tables;

namespace Game;

// The rules of the event.
public sealed class SurpriseBoxTip : ScreenCycle
{
    public Label des,
        des2;

    protected override void OnSetParams(Params param)
    {
        switch (param.GetString())
        {
            case "Surprise_01":
                des.Text = Lines(7010021, 7010022, 7010023, 7010024);
                des2.TextId = 7010026;
                break;
            case "Surprise_02":
                des.Text = Lines(7010028, 7010029);
                des2.Text = "";
                break;
        }
    }

    static string Lines(params int[] texts) => string.Concat(texts.Select(id => Texts.Lookup(id) + "\n"));
}
