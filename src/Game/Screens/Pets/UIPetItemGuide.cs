using Engine;
using Tables;

namespace Game;

/// <summary>Lets the finger of a forced guide find a pet's cell or a fruit of the tree.</summary>
public sealed class UIPetItemGuide : Component
{
    /// <summary>Makes this the target of that step.</summary>
    public void InitData(Enums.GuideStepEnum step) => Finger.Find(Object, step);
}
