using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>One thing that makes a challenge harder.</summary>
public sealed class UIDebuffItem : Component
{
    const int FirstText = 1040011;
    const float Away = 1000;

    public Label m_text;
    public Element loadRect;

    [NonSerialized]
    Tween m_Sequence;

    /// <summary>
    /// Writes this line of a stage's debuffs; true when it applies after so many passed difficulties.
    /// </summary>
    public bool InitData(StageInfo stage, int line, int progress)
    {
        if (line >= stage.challengeInfoList.Count)
            return false;
        var debuff = stage.challengeInfoList[line];
        ShowText(Texts.Format(FirstText + line, debuff.param_x, debuff.param_y));
        var appliesAfter = line switch
        {
            0 => 0,
            1 or 2 => 1,
            _ => 2,
        };
        return progress >= appliesAfter;
    }

    public void ShowText(string str) => m_text.Text = str;

    /// <summary>Slides the line in from the left, in so many seconds of real time.</summary>
    public void Move(float moveTime) => Slide(-Away, 0, moveTime);

    /// <summary>Slides the line out to the right, in so many seconds of real time.</summary>
    public void Remove(float moveTime) => Slide(0, Away, moveTime);

    void Slide(float from, float to, float moveTime)
    {
        m_Sequence.Kill();
        m_Sequence = Tween.Number(from, to, moveTime, x => loadRect.Nudge = new Vector2(x, 0)).On(loadRect).Real();
    }
}
