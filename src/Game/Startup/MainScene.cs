using Engine;

namespace Game;

/// <summary>Takes the loading scene's place. Its controllers come first, the screens that look for them last.</summary>
public static class MainScene
{
    /// <summary>Changes the scene in the next frame, since the caller still stands in the old one.</summary>
    public static void Open() =>
        World.Current.Post(() =>
        {
            World.Current.LeaveScene();
            Ui.Current.Clear();
            BattleScene.Build(new RunScreens());
            var game = new SceneObject("Game");
            game.Add<Launch>();
            game.Add<WindowNodeControl>();
            UIMgr.Open();
        });
}
