using Engine;

namespace Game;

/// <summary>A door that opens for one enemy, if the boss still lives by then.</summary>
public sealed class BossCallDoor : Component, IFurnished
{
    public float showTime = 0.5f;

    SceneObject showEffect = null!;

    [NonSerialized]
    Enemy bossEnemy = null!;

    [NonSerialized]
    Action open = null!,
        close = null!;
    int callId;

    public void Furnish()
    {
        Object.Add(new Effect { Name = "door" });
        showEffect = new SceneObject("open", Object, active: false);
        showEffect.Add(new Effect { Name = "door_open" });
    }

    protected override void Created()
    {
        open = Open;
        close = () => Pool.RecycleObject(Object);
    }

    /// <summary>Opens after <paramref name="waitTime"/> seconds and lets out an enemy of that id.</summary>
    public void InitData(Enemy boss, int enemyId, float waitTime)
    {
        bossEnemy = boss;
        callId = enemyId;
        showEffect.Hide();
        After(waitTime, open);
    }

    void Open()
    {
        if (!bossEnemy.IsHide && GameState.IsPlaying)
            Director.SpawnEnemyOutSide(callId, Object.Position);
        showEffect.Show();
        After(showTime, close);
    }
}
