using Engine;

namespace Bench;

/// <summary>
/// The game's battle space in the swarm of a scene file, with the objects and notices that weapons use.
/// </summary>
sealed class Yardstick : ISpace
{
    readonly Scene scene;
    readonly SceneObject hero;
    readonly SceneObject[] enemies,
        damage,
        shots;
    readonly List<Collider> found = new(512);

    public Yardstick(Scene scene)
    {
        this.scene = scene;
        World.Start();
        hero = new("hero") { Layer = Layer.Player };
        hero.Add(new Collider().Disc(scene.HR));
        enemies = Make("enemy", Layer.Enemy, scene.Enemies, body: null);
        damage = Make("damage", Layer.bullet, scene.Damage, () => new Damage(scene));
        shots = Make("shot", Layer.EnemyBullet, scene.Shots, () => new Shot(scene));
    }

    sealed class Damage(Scene scene) : Body
    {
        protected override void Enter(Collider other) => scene.Enter++;

        protected override void Stay(Collider other) => scene.Stay++;

        protected override void Exit(Collider other) => scene.Exit++;
    }

    sealed class Shot(Scene scene) : Body
    {
        protected override void Stay(Collider other) => scene.Hit++;
    }

    static SceneObject[] Make(string name, int layer, Discs discs, Func<Body>? body)
    {
        var all = new SceneObject[discs.Count];
        for (var i = 0; i < all.Length; i++)
        {
            all[i] = new(name) { Layer = layer };
            if (body != null)
                all[i].Add(body());
            all[i].Add(new Collider().Disc(discs.R[i]));
        }
        return all;
    }

    static void Place(SceneObject[] all, Discs discs)
    {
        for (var i = 0; i < all.Length; i++)
            all[i].Position = new(discs.X[i], 0, discs.Z[i]);
    }

    public void Contacts()
    {
        hero.Position = new(scene.HX, 0, scene.HZ);
        Place(enemies, scene.Enemies);
        Place(damage, scene.Damage);
        Place(shots, scene.Shots);
        World.Current.Step(1f / 60);
    }

    public void Queries()
    {
        for (var i = 0; i < scene.QueryCount; i++)
        {
            Space.Instance.Find(Area.Disc(damage[i].Position, scene.QueryRadius), Layer.Enemy, found);
            scene.Found += found.Count;
        }
    }
}
