using Engine;
using Tables;

namespace Game;

// The ground, endless where the stage does not bound it.
public sealed class SceneMapControl : SceneSingle<SceneMapControl>
{
    public void LoadingMap(int chapterId, Enums.StageType type) { }
    public void ShowHidSceneObstacle(bool flag) { }
}
