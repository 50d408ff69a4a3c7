using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Its death: what it leaves, and how it falls to embers while it is thrown away from the hero.
public sealed partial class Enemy
{
    const float DissolveTime = 0.6f,
        SlideTime = 0.4f;
    const int TreasureBox = 405,
        SmallTreasure = 404;

    public float dieRepelFl = 0.65f;
    public SceneObject? thrownBody; // tumbles away in its place

    float deadFor = -1; // seconds; below 0 it is not dying
    Vector3 diedAt,
        slidesTo;

    // Counts no kill for the hero's perks.
    public void Die(int level, float repelF)
    {
        if (IsHide)
            return;
        var isBoss = m_Type == Enums.EnemyType.Boss;
        if (isBoss)
            Sounds.PlaySoundByType(SoundType.BossDie);
        else
            Horde.Instance.SoundOfDeath();
        m_State = EnemyState.Die;
        realHp = 0;
        var (hero, at) = (Hero, Object.Position);
        hero.IsChangeSheep(at);
        Theatre.Instance.Play(isBoss ? "boss_death" : "death", at, Radius, important: isBoss);
        CreateDiePoison();
        CreateDieExplsion();
        // The last boss of a run ends it: nobody would pick anything up.
        var director = Director;
        if (!isBoss || director.curWave < director.maxWave || director.bossNumber >= 2)
            Drop(at);
        if (hero.CheckOneGoldDrop())
            Run.AddGameGold(1);
        OnDieClick?.Invoke();

        m_CapsuleCollider.On = false;
        deadFor = 0;
        diedAt = at;
        if (thrownBody != null)
            ThrowBody(at);
        slidesTo = at + Way(m_player.Position, at) * (dieRepelFl * repelF);
    }

    void ThrowBody(Vector3 place)
    {
        var body = Pool.GetObject(thrownBody!);
        body.Position = place;
        body.Rotation = Object.Rotation;
        body.Get<Figure>()!.Name = anim.Name;
        body.Get<RagdollControl>()!.InitData(1);
        anim.Dissolve = 1;
    }

    void Drop(Vector3 place)
    {
        var ground = EnemyDropSpawner.Instance;
        foreach (var id in m_EnemyInfo.dropList)
            if (id is >= 301 and <= 309 && Hero.CheckOrangeExpDrop())
                ground.SpawnerDrop_Item(Item.OrangeGem, place);
            // The first stage is generous early on only.
            else if (id == TreasureBox && Director.GetPlayTime() > 100 && Run.GetCurChapterId == 1)
                ground.SpawnerDrop(SmallTreasure, place);
            else
                ground.SpawnerDrop(id, place);
    }

    void FallApart(float seconds)
    {
        deadFor += seconds;
        if (thrownBody == null)
            anim.Dissolve = Out(deadFor / DissolveTime);
        Object.Position = Vector3.Lerp(diedAt, slidesTo, Out(deadFor / SlideTime));
        if (deadFor < DissolveTime)
            return;
        deadFor = -1;
        Director.RemoveEnemyList(this);

        static float Out(float t) => t < 1 ? t * (2 - t) : 1;
    }
}
