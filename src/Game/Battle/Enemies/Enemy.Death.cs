using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Its death: what it leaves, and how it falls to embers while it is thrown away from the hero.
public sealed partial class Enemy
{
    const float DissolveTime = 0.6f,
        SlideTime = 0.4f;
    const float GenerousSeconds = 100; // of the run's clock

    [Amount(PetPerk.OneGold)]
    const int GoldOfLuckyKill = 1;

    public string dieEffect = "death";
    public float dieRepelFl = 0.65f;

    /// <summary>The template of a body that tumbles away when it dies; null lets it dissolve on the spot.</summary>
    public SceneObject? thrownBody;

    float deadFor = -1; // seconds; below 0 it is not dying
    Vector3 diedAt,
        slidesTo;

    /// <summary>Kills it and leaves its drops. The caller counts the kill for the perks, if it is one.</summary>
    /// <param name="level">Not read.</param>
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
        var hero = Hero;
        var at = Object.Position;
        hero.IsChangeSheep(at);
        Theatre.Instance.Play(dieEffect, at, Radius, important: isBoss);
        CreateDiePoison();
        CreateDieExplsion();
        // The last boss of a run ends it: nobody would pick anything up.
        if (!isBoss || Director.curWave < Director.maxWave || Director.bossNumber >= 2)
            Drop(at);
        if (hero.CheckOneGoldDrop())
            Run.AddGameGold(GoldOfLuckyKill);
        OnDieClick.Raise();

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
        foreach (var id in m_EnemyInfo.dropList)
            if (id is >= LootRow.FirstOfGems and <= LootRow.LastOfGems && Hero.CheckOrangeExpDrop())
                Drops.SpawnerDrop_Item(Item.OrangeGem, place);
            // The first stage gives its big treasure only early in the run.
            else if (id == LootRow.TreasureBox && Director.GetPlayTime() > GenerousSeconds && Run.GetCurChapterId == 1)
                Drops.SpawnerDrop(LootRow.SmallTreasure, place);
            else
                Drops.SpawnerDrop(id, place);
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
