using Engine;

namespace Game;

/// <summary>
/// A prototype of a wheel of twelve prizes: it spins, slows down, and settles on a random one. No screen places it.
/// </summary>
public sealed class NewBehaviourScript : Component
{
    const int Sectors = 12;

    public Element rotateObj;
    public float goTime = 2; // seconds at full speed
    public int turnSpeed = 1000; // degrees a second
    public float reduceSpeed = 150; // degrees a second, lost each second
    public float ddd = 500; // the speed at which it begins to settle
    public int doRotateTime = 6; // seconds of settling

    double time; // game time at which it begins to slow down
    float endAngle;
    float turnSpeed2 = 1000;
    bool rotateBool; // at full speed
    bool rotateBool2; // slowing down

    public void btn()
    {
        turnSpeed2 = turnSpeed;
        goTime = ScreenDice.Between(1, 4);
        time = Clock.GameTime + goTime;
        var target = ScreenDice.Between(1, Sectors);
        World.Log.Info($"wheel target: {target}");
        endAngle = 720 - target * 360 / Sectors;
        rotateBool = true;
    }

    protected override void Frame()
    {
        if (rotateBool)
            Spin();
        else if (rotateBool2)
            SlowDown();
    }

    void Spin()
    {
        rotateBool = Clock.GameTime < time;
        rotateBool2 = !rotateBool;
        if (rotateBool)
            Turn(turnSpeed);
    }

    void SlowDown()
    {
        turnSpeed2 -= reduceSpeed * Clock.Delta;
        Turn(turnSpeed2);
        if (turnSpeed2 > ddd)
            return;
        rotateBool2 = false;
        Tween.Turn(rotateObj, -(endAngle + 360), doRotateTime);
    }

    // Elements turn against the clock, the wheel with it.
    void Turn(float speed) => rotateObj.Turn = (rotateObj.Turn - speed * Clock.Delta) % 360;
}

/// <summary>A second prototype of the wheel, which makes its whole way in one motion. No screen places it.</summary>
public sealed class NewBehaviourScript1 : Component
{
    const int Sectors = 12;

    public Element rotateObj;
    public int index; // the sector at which it stops
    public int rotateTime = 6; // seconds

    public void DDD()
    {
        var drawn = ScreenDice.Between(0, Sectors - 1);
        World.Log.Info($"wheel target: {drawn}");
        index = Sectors - drawn;
        var rounds = ScreenDice.Between(10, 19);
        rotateObj.Turn %= 360;
        Tween
            .Turn(rotateObj, -(index * 360 / Sectors + rounds * 360), rotateTime)
            .Ease(Ease.InOutCirc)
            .Then(() => World.Log.Info("wheel stopped"));
    }
}
