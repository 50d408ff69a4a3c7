using System.Numerics;
using Tables;

namespace Game;

/// <summary>All that a battle asks of whoever watches it: the screens in the game, a stand-in in the tests.</summary>
public interface IBattleScreens
{
    /// <summary>Changes to the HUD.</summary>
    void ShowPlaying();

    /// <summary>
    /// Runs the experience bar to a share of the level. It paces the level-ups: see <see cref="LevelUpPace"/>.
    /// </summary>
    void FillInfoShow(float percent, Action<int> cb);

    /// <summary>Shows the hero's level on the HUD.</summary>
    void RefreshLevel(int level);

    /// <summary>Starts the indicators of the pet's skills.</summary>
    void StartInitInfo();

    /// <summary>Slides the HUD's top bar in (true) or out.</summary>
    void AnimationPlay(bool isDown);

    /// <summary>Shows the boss's health in place of the experience, or the experience again.</summary>
    void ShowWaveLook(bool isBoss);

    /// <summary>Marks the chests that a box stage has paid so far.</summary>
    void AddBossBox();

    /// <summary>Where a chest's slot stands in the picture, 0 to 1 on both axes.</summary>
    Vector2 BoxSlot(int index);

    /// <summary>Lets the player pick so many upgrades, one after another.</summary>
    void ShowRougeOptions(int times);

    /// <summary>Spins the treasure roulette for so many prizes.</summary>
    void ShowRunHorseLamp(int picks);

    /// <summary>Opens the shop that may appear after a boss.</summary>
    void ShowSecretShop(int stageId);

    /// <summary>Asks whether the hero shall rise again; the answer revives him or lets him die.</summary>
    void ShowRevive();

    /// <summary>Shows the result of any run but a challenge.</summary>
    void ShowResult(bool isPass);

    /// <summary>Shows the result of a challenge.</summary>
    void ShowChallengeResult(bool isPass);

    /// <summary>
    /// Shows a challenge's rules at its start. The tip calls <see cref="GameInsideData.DequeueEvent"/> when it closes.
    /// </summary>
    void ShowChallengeDebuff(int stageId);

    /// <summary>Shows the day's blessings and curses, then calls <see cref="GameInsideData.DequeueEvent"/>.</summary>
    void ShowDailyHint();

    /// <summary>Offers more attack for a video, then calls <see cref="GameInsideData.DequeueEvent"/>.</summary>
    void ShowPowerUpTemp();

    /// <summary>Tells a story line by line. The run's start events end with it.</summary>
    void ShowStory(List<StoryInfo> story);

    /// <summary>Shows the stage's name over the field.</summary>
    void ShowStageHintEffect(int stageId);

    /// <summary>Shows the banner that warns of a horde or a boss.</summary>
    void CreateEnemyWarning(string text);

    /// <summary>Flashes the whole picture white.</summary>
    void CreateFlashBoom();

    /// <summary>Makes an arrow at the picture's edge that leads to a treasure; null where nothing is drawn.</summary>
    UIBoxHint? CreateBoxHint(Vector2 pos, Vector3 dir);

    /// <summary>Removes one treasure's arrow.</summary>
    void RemoveBox(UIBoxHint box);

    /// <summary>Removes all arrows.</summary>
    void ClearBox();
}
