using System.Numerics;
using Engine;

namespace Game;

/// <summary>Gives the figure beside it the colour that the test panel chose.</summary>
public sealed class ChangeMaterial : Component
{
    public List<Vector3> matList = [];

    protected override void Enabled()
    {
        Hear(ChangeSkinMgr.Instance.OnChangeSkinClick, ChangeSkin);
        ChangeSkin(ChangeSkinMgr.Instance.skinId);
    }

    void ChangeSkin(int index)
    {
        if (index < matList.Count && Get<Figure>() is { } mesh)
            mesh.Tint = matList[index];
    }
}
