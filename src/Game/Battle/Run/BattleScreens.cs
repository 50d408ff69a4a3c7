using System.Numerics;
using Engine;
using Tables;

namespace Game;

// All that the battle asks of the screens, in one place. They fill it in when they are made; without them a battle runs the same.
public sealed class BattleScreens : Single<BattleScreens>
{
    // The HUD.
    public Action? ShowPlaying;
    public Action<float, Action<int>>? FillInfoShow; // the experience bar: it levels the hero up when it is full
    public Action<int>? RefreshLevel;
    public Action? StartInitInfo; // the pet's skills are ready
    public Action<bool>? AnimationPlay; // the top bar slides in or out
    public Action<bool>? ShowWave; // a boss wave or another
    public Action? AddBossBox;
    public Func<int, Vector2>? BoxSlot; // where it stands in the picture, 0..1

    // Dialogs and tips.
    public Action<int>? ShowRougeOptions,
        ShowRunHorseLamp,
        ShowSecretShop,
        ShowChallengeDebuff;
    public Action<bool>? ShowResult,
        ShowChallengeResult;
    public Action? ShowRevive,
        ShowDailyHint,
        ShowPowerUpTemp;
    public Action<List<StoryInfo>>? ShowStory;

    // The overlay.
    public Action<int>? ShowStageHintEffect;
    public Action<string>? CreateEnemyWarning;
    public Action? CreateFlashBoom;
}
