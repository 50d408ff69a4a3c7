using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The eye of the battle: follows the hero from above, stands further back in great waves and turns to the arena for a story.
public sealed class CameraFollow : SceneSingle<CameraFollow>
{
    public float distance = 22,
        height = 38,
        smoothness = 0.2f;
    public List<float> cameraSizeList = [1, 1.1f, 1.2f, 1.35f, 1.5f]; // by the waves' camera numbers, from 1
    public Vector2 fogNear = new(16, 46); // start and end at size 1, ahead of the hero
    public float limit_left = 15,
        limit_right = 15,
        limit_up = 15,
        limit_down = 15;

    // As the rules see it: the same with a window of any shape or without one.
    public readonly WorldCamera Eye = new();

    const float SizeSeconds = 2,
        StoryFactor = 0.7f,
        ShakeSeconds = 0.25f;

    float cameraSize = 1,
        targetCameraSize = 1,
        changeSizeSmooth,
        shake;
    bool isChangeSize,
        isIgnorePlayMove;
    Vector3 velocity,
        changeFogSmooth;
    Vector2 fog,
        targetFog;
    int limit_x,
        limit_z;

    static WorldView View => Theatre.Instance.View;

    protected override void Created() => InitData(1, Enums.StageType.Normal);

    public void InitData(int chapterId, Enums.StageType type)
    {
        Tween.KillAll(Object);
        isChangeSize = false;
        cameraSize = 1;
        isIgnorePlayMove = false;
        velocity = default;
        shake = 0;
        fog = targetFog = fogNear;
        var stages = Config;
        var stage = (type == Enums.StageType.DailyChallenge ? stages._dailyStageConfig : stages._stageConfig).GetInfo(
            chapterId
        )!;
        limit_x = stage.bounds_x;
        limit_z = stage.bounds_z;
        View.FogColour = ColourOf(stage.fogColor);
        Object.Position = Clamped(default);
        Look();
    }

    // A text that is no colour gives a neutral grey.
    static Vector3 ColourOf(string text) =>
        text is ['#', .. { Length: 6 } digits]
        && int.TryParse(digits, System.Globalization.NumberStyles.HexNumber, null, out var c)
            ? new Vector3(c >> 16, c >> 8 & 255, c & 255) / 255
            : new(0.6f);

    // Returns the size that the picture will have; 0 leaves it as it is.
    public float SetCameraSize(int id)
    {
        if (id < 1)
            return cameraSize;
        isChangeSize = true;
        targetCameraSize = cameraSizeList[Math.Min(id, cameraSizeList.Count) - 1];
        targetFog = fogNear * targetCameraSize;
        return targetCameraSize;
    }

    protected override void Late()
    {
        var seconds = Clock.Delta;
        if (isChangeSize)
        {
            cameraSize = Vectors.Follow(cameraSize, targetCameraSize, ref changeSizeSmooth, SizeSeconds, seconds);
            if (MathF.Abs(cameraSize - targetCameraSize) < 0.002f)
                isChangeSize = false;
        }
        if (!isIgnorePlayMove && Player.IsThere)
        {
            Object.Position = Vectors.Follow(
                Object.Position,
                Clamped(Hero.Object.Position),
                ref velocity,
                smoothness,
                seconds
            );
            var at = Vectors.Follow(
                new Vector3(fog, 0),
                new Vector3(targetFog, 0),
                ref changeFogSmooth,
                SizeSeconds,
                seconds
            );
            fog = new(at.X, at.Y);
        }
        shake = MathF.Max(0, shake - Clock.RealDelta / ShakeSeconds);
        Look();
    }

    // Behind and above the hero, but never so far that much of what lies beyond a map's edge is seen.
    Vector3 Clamped(Vector3 target)
    {
        var (s, back) = (cameraSize, distance * cameraSize);
        var goal = target + new Vector3(0, height * s, -back);
        if (limit_x > 0)
            goal.X = Within(goal.X, -(limit_x / 2f - limit_left * s), limit_x / 2f - limit_right * s, 0);
        if (limit_z > 0)
            goal.Z = Within(goal.Z, -(limit_z / 2f - limit_down * s) - back, limit_z / 2f - limit_up * s - back, -back);
        return goal;

        static float Within(float at, float low, float high, float middle) =>
            high <= low ? middle : Math.Clamp(at, low, high);
    }

    void Look()
    {
        var at = Object.Position;
        var back = at.Y * distance / height;
        Eye.Height = at.Y;
        Eye.Distance = back;
        Eye.Focus = new(at.X, 0, at.Z + back);
        var (view, far) = (View, Eye.Focus);
        if (shake > 0)
        {
            var dice = LookDice;
            far += new Vector3(dice.Between(-1f, 1f), 0, dice.Between(-1f, 1f)) * (shake * shake);
        }
        view.Camera.Height = Eye.Height;
        view.Camera.Distance = Eye.Distance;
        view.Camera.Focus = far;
        view.FogStart = fog.X;
        view.FogEnd = fog.Y;
    }

    // For the eyes only. 1 is a heavy blow.
    public void Shake(float strength) => shake = MathF.Max(shake, strength);

    // Both moves of a story run while the game stands; a new one ends the one before.
    public void MoveToBossAround(Vector3 point, float moveT)
    {
        isIgnorePlayMove = true;
        Tween.KillAll(Object);
        Tween.Position(Object, point + new Vector3(0, height, -distance) * StoryFactor, moveT).Real();
        Account.OnControlJoyStickAction.Raise(true);
    }

    public void MoveToPlayerUp(float moveT)
    {
        isIgnorePlayMove = true;
        Tween.KillAll(Object);
        Hero.EndStoryWalk();
        Tween
            .Position(Object, Hero.Object.Position + new Vector3(0, height, -distance) * cameraSize, moveT)
            .Real()
            .Then(() =>
            {
                isIgnorePlayMove = false;
                velocity = default;
                Account.OnControlJoyStickAction.Raise(false);
            });
    }
}
