using System.Numerics;
using Engine;

namespace Game;

/// <summary>A fruit of the tree with the essence that it holds. Each bobs in its own time.</summary>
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

    [NonSerialized]
    Tween m_Sequence;

    Element m_Rect => (Element)Object;

    /// <summary>Shows the fruit at a place, from 0, with its essence and the most that it can hold.</summary>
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
        startVec ??= m_Rect.AnchoredPosition;
        m_Sequence.Kill();
        m_Rect.AnchoredPosition = startVec.Value;
        After(LookDice.Between(.5f, 3f), () => Bob(LookDice.Between(7f, 11f)), TimeKind.Real);
    }

    void Bob(float heighStep)
    {
        m_Sequence = Tween.Sequence().On(m_Rect).Real().Loop();
        foreach (var height in (float[])[heighStep, 0, -heighStep, 0])
            m_Sequence.Append(Tween.Anchored(m_Rect, startVec!.Value + new Vector2(0, height), 1.5f).Ease(Ease.Linear));
    }

    public void Btn_OnCollectClick()
    {
        if (curNum > 0)
            Dlg.OnGetPetExpSomeClick(m_Id, curNum);
    }
}
