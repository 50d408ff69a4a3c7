using System.Numerics;
using Engine;
using Tables;

namespace Game;

// One thing that makes a challenge harder.
public sealed class UIDebuffItem : Component
{
    const int FirstText = 1040011;
    const float Away = 1000;

    public Label m_text;
    public Element loadRect;

    [NonSerialized]
    Tween m_Sequence;

    // Whether it applies to the next difficulty after so many.
    public bool InitData(StageInfo stage, int line, int progress)
    {
        if (line >= stage.challengeInfoList.Count)
            return false;
        var x = stage.challengeInfoList[line].param_x;
        var y = stage.challengeInfoList[line].param_y;
        m_text.ShowText(FirstText + line, x, y);
        return progress
            >= line switch
            {
                0 => 0,
                1 or 2 => 1,
                _ => 2,
            };
    }

    public void Move(float moveTime) => Slide(-Away, 0, moveTime);

    public void Remove(float moveTime) => Slide(0, Away, moveTime);

    void Slide(float from, float to, float moveTime)
    {
        m_Sequence.Kill();
        m_Sequence = Tween.Number(from, to, moveTime, x => loadRect.Nudge = new Vector2(x, 0)).On(loadRect).Real();
    }
}
