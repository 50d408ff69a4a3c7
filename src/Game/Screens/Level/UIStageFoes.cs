using Engine;
using Tables;

namespace Game;

/// <summary>Stands a stage's last boss and two of its common enemies, as models, in the stage's picture.</summary>
public sealed class UIStageFoes : Component
{
    public ModelPicture bossPicture;
    public List<ModelPicture> foeList;

    [NonSerialized]
    StageInfo? shown;

    /// <summary>Shows the enemies of a stage, unless they stand there already.</summary>
    public void InitData(StageInfo stage)
    {
        if (stage == shown)
            return;
        shown = stage;
        var waves = Config
            ._waveEnemyConfig.Rows.Where(wave => wave.id >= stage.startWaveId && wave.id <= stage.endWaveId)
            .ToList();
        var common = waves.SelectMany(wave => wave.ListEnemyId).Select(ModelOf).Distinct();
        foreach (var (picture, model) in foeList.Zip(common))
            Stand(picture, model);
        Stand(bossPicture, ModelOf(waves[^1].specialEnemyIdList[0]));
    }

    static string ModelOf(int enemyId) => Config._enemyConfig.GetInfo(enemyId)!.name;

    // Each looks a little towards the middle, where the hero stands.
    static void Stand(ModelPicture picture, string model)
    {
        foreach (var old in picture.Stage.Children.ToArray())
            old.Destroy();
        var figure = new SceneObject(model, picture.Stage, false) { Yaw = picture.AnchoredPosition.X < 0 ? 155 : 205 };
        figure.Add(new Figure { Name = model, Time = TimeKind.Real });
        figure.Show();
    }
}
