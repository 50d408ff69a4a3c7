using Engine;
using Tables;

namespace Game;

/// <summary>
/// Every damage object that is out, so that a level-up reaches them without each listening for itself.
/// </summary>
public sealed class LiveBullets : Single<LiveBullets>
{
    readonly List<AbstractBullet> all = new(1024);

    public LiveBullets() => Boosts.OnLevelUpAttributeAction.Add(Refresh);

    /// <summary>How many damage objects are out.</summary>
    public int Count => all.Count;

    /// <summary>Scratch lists for all who look for targets; shared, so that they grow only once.</summary>
    public readonly (List<Collider> Found, List<Enemy> Caught) Lists = (new(512), new(512));

    /// <summary>Notes an object that has been released.</summary>
    public void Add(AbstractBullet bullet) => all.Add(bullet);

    /// <summary>Forgets an object that has ended.</summary>
    public void Remove(AbstractBullet bullet) => all.Remove(bullet);

    /// <summary>Takes them all off the field, when the battle is won.</summary>
    public void Leave()
    {
        for (var i = all.Count - 1; i >= 0; i--)
            all[i].Object.Hide();
    }

    void Refresh(Enums.AttributeType type)
    {
        for (var i = all.Count - 1; i >= 0; i--)
            all[i].OnRefreshInfo(type);
    }
}
