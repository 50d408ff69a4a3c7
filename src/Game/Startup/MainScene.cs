using Engine;

namespace Game;

// Takes the loading scene's place. Its controllers come first, the screens that look for them last.
public static class MainScene
{
    // In the next frame: whoever asks still stands in the old scene.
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
