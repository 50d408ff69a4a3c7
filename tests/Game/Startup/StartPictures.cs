using Engine;
using Game;

namespace Tests;

// What the loading scene may have to say.
[Collection("window")]
public class StartPictures
{
    static readonly Dictionary<string, Func<LoadingPanel, SceneObject[]>> moments = new()
    {
        ["Loading"] = panel => [panel.fillGo],
        ["Retry"] = panel => [panel.reLogInBtn],
        ["Register"] = panel => [panel.registField, panel.registBtnGo, panel.logInBtn],
        ["Refused"] = panel =>
        {
            panel.logInDefeate.Text = "PlayerID : 100001 Error : 500";
            return [panel.logInDefeate, panel.logInBtn];
        },
        ["Update"] = panel => [panel.updateGo],
        ["SmallUpdate"] = panel => [panel.smallUpdateGo],
        ["Reinstall"] = panel => [panel.unInstallAndInstallGo],
        ["Bulletin"] = panel =>
        {
            panel.bulletinGo.ShowData("The server is being tended until noon.");
            return [panel.bulletinGo.Object];
        },
        ["LongBulletin"] = panel =>
        {
            panel.bulletinGo.ShowData(
                string.Join("\n\n", Enumerable.Repeat("The server is being tended until noon.", 30))
            );
            return [panel.bulletinGo.Object];
        },
        ["Mended"] = panel =>
        {
            panel.mendedText.Text = string.Join(
                "\n\n",
                new[] { "accounts.db", "settings.json", "preferences.json" }.Select(file => Texts.Format(1901021, file))
            );
            return [panel.mendedGo];
        },
        ["Failure"] = _ =>
            [
                StartFailurePanel
                    .Open(new IOException("Cannot open '/home/somebody/.local/share/ArenaRun/preferences.json'."))
                    .Object,
            ],
    };

    [WindowFact]
    public void Draws_what_is_asked_for_of_the_start()
    {
        foreach (var name in Drawn.Asked(moments.Keys, "start:"))
        {
            using var game = new ScreenGame();
            Drawn.Speak();
            UIMgr.Instance.ChangeWindow(UIWindowID.None);
            var panel = Ui.Current.Layouts.Make<LoadingPanel>(shown: true);
            panel.fillGo.Hide();
            foreach (var part in moments[name](panel))
                part.Show();
            Drawn.Save("start-" + name);
        }
    }
}
