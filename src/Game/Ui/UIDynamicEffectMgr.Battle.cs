using System.Numerics;
using Engine;

namespace Game;

// What the overlay shows during a run: banners, the bomb's flash and the arrows to treasures.
public sealed partial class UIDynamicEffectMgr
{
    // Hidden templates.
    public ShowHint enemyWarningGo;
    public UIStageTargetHint stageHintGo;
    public UIBoxHint boxHintGo;
    public Element flashBoomGo;

    public float warningSeconds = 2,
        flashSeconds = .3f,
        hintSeconds = 3;
    public string m_woringAudioClip = "banner";

    readonly List<UIBoxHint> boxList = [];
    readonly List<Element> banners = [];

    /// <summary>Where a place of the battle is seen on the overlay: canvas units about the middle, y up.</summary>
    public Vector2 WorldToScreen(Vector3 place) => BattleCamera.Eye.ToCanvas(place);

    /// <summary>Announces a horde or a boss.</summary>
    public void CreateEnemyWarning(string str)
    {
        Sounds.PlayerSoundEffect(m_woringAudioClip, 1);
        Banner(enemyWarningGo, warningSeconds).ShowText(str);
    }

    /// <summary>Tells how long this stage must be survived.</summary>
    public void ShowStageHintEffect(int chapterId) => Banner(stageHintGo, hintSeconds).InitData(chapterId);

    /// <summary>Removes the banners that still stand or wait: the run is over.</summary>
    public void ClearBanners()
    {
        foreach (var banner in banners)
            banner.Destroy();
        banners.Clear();
    }

    // A choice or the pause may open under a banner: it waits unseen until the fight goes on.
    protected override void Frame()
    {
        foreach (var banner in banners)
            banner.Shown = !Halts.Instance.IsHeld;
    }

    // A banner opens, stays and goes by itself, on game time.
    T Banner<T>(T template, float seconds)
        where T : Component
    {
        const float opening = .18f;
        var shut = new Vector3(1, 0, 1);
        var banner = (Element)template.Object.Clone(Object);
        banners.Add(banner);
        banner.Show();
        banner.LocalScale = shut;
        Tween
            .Sequence()
            .On(banner)
            .Append(Tween.Scale(banner, 1, opening).Ease(Ease.OutBack))
            .Wait(seconds - 2 * opening)
            .Append(Tween.Scale(banner, shut, opening))
            .Then(() =>
            {
                banners.Remove(banner);
                banner.Destroy();
            });
        return banner.Get<T>()!;
    }

    /// <summary>Flashes the whole screen, for a bomb.</summary>
    public void CreateFlashBoom()
    {
        var flash = (Element)flashBoomGo.Clone(Object);
        flash.Show();
        Tween.Alpha(flash, 0, flashSeconds).Real().Then(flash.Destroy);
    }

    /// <summary>Makes an arrow to a treasure; its caller moves and hides it.</summary>
    public UIBoxHint CreateBoxHint(Vector2 pos, Vector3 dir)
    {
        var hint = boxHintGo.Object.Clone(Object).Get<UIBoxHint>()!;
        hint.Object.Show();
        hint.SetDirection(pos, dir);
        boxList.Add(hint);
        return hint;
    }

    /// <summary>Removes the arrow to a treasure.</summary>
    public void RemoveBox(UIBoxHint _box)
    {
        if (boxList.Remove(_box))
            _box.Object.Destroy();
    }

    /// <summary>Removes all arrows and banners, at the end of a run.</summary>
    public void ClearBox()
    {
        ClearBanners();
        while (boxList.Count > 0)
            RemoveBox(boxList[^1]);
    }
}

/// <summary>The banner that warns of a horde or a boss.</summary>
public sealed class ShowHint : Component
{
    public Label hintText;

    public void ShowText(string str) => hintText.Text = str;
}

/// <summary>The banner at a run's start: after how many minutes the last boss comes.</summary>
public sealed class UIStageTargetHint : Component
{
    const int SurviveText = 1022017;

    public Label hintText;

    public void InitData(int chapterId)
    {
        var lastWave = Config._waveEnemyConfig.GetInfo(Config._stageConfig.GetInfo(chapterId)!.endWaveId)!;
        hintText.ShowText(SurviveText, (int)MathF.Round(lastWave.startRunTime / 60f));
    }
}
