using System.Numerics;
using Engine;
using Tables;

namespace Game;

// A fruit: how much essence it holds. It bobs, each in its own time.
public sealed class UITreeItem : Component
{
    public Picture fillImage;
    public Label numText;

    [NonSerialized]
    TreeDlg Dlg;

    [NonSerialized]
    int m_Id,
        curNum;

    [NonSerialized]
    Vector2? startVec;

    public void InitData(int id, int num, int totalNum, TreeDlg _dlg)
    {
        m_Id = id;
        curNum = num;
        Dlg = _dlg;
        numText.Text = Common.ConvertIntToString(num);
        fillImage.Fill = totalNum > 0 ? (float)num / totalNum : 1;
    }

    protected override void Enabled()
    {
        var rect = (Element)Object;
        startVec ??= rect.AnchoredPosition;
        Tween.KillAll(rect);
        rect.AnchoredPosition = startVec.Value;
        After(LookDice.Between(.5f, 3f), () => Bob(rect, LookDice.Between(7f, 11f)), TimeKind.Real);
    }

    void Bob(Element rect, float heighStep)
    {
        var (rest, step) = (startVec!.Value, new Vector2(0, heighStep));
        Tween
            .Sequence()
            .On(rect)
            .Real()
            .Loop()
            .Append(Tween.Anchored(rect, rest + step, 1.5f))
            .Append(Tween.Anchored(rect, rest, 1.5f))
            .Append(Tween.Anchored(rect, rest - step, 1.5f))
            .Append(Tween.Anchored(rect, rest, 1.5f));
    }

    public void Btn_OnCollectClick()
    {
        if (curNum > 0)
            Dlg.OnGetPetExpSomeClick(m_Id, curNum);
    }
}
