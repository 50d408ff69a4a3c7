using System.Numerics;
using Engine;

// Frozen moments that hold everything a late wave can show.
sealed class SamplePictures
{
    public readonly WorldView View;
    readonly Dictionary<string, Land> lands;
    readonly Random chance = new(5);

    public readonly (string Name, Action Show)[] All;

    public SamplePictures(WorldView view, Dictionary<string, Land> lands)
    {
        (View, this.lands) = (view, lands);
        All = [("horde", Horde)];
    }

    float Between(float low, float high) => low + (high - low) * chance.NextSingle();

    void Look(string land, Vector3 at)
    {
        View.Land = lands[land];
        View.FogColour = View.Land.Fog;
        View.Camera.Focus = at;
        View.Clear();
    }

    void Horde()
    {
        Look("meadow", new Vector3(20.5f, 0, -34));
        var hero = View.Camera.Focus;
        string[] kinds = ["capling", "bat", "burr", "capling", "brute", "bat", "capling", "burr", "spitter", "bat"];
        for (int i = 0; i < 250; i++)
        {
            var place = hero + new Vector3(Between(-24, 24), 0, Between(-18, 42));
            if ((place - hero).Length() < 6) continue;
            var way = hero - place;
            var pose = Pose.At(place, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI);
            pose.Time = Between(0, 1);
            pose.Clip = 1;
            View.Add(View.Models.Get(kinds[i % kinds.Length]), pose);
        }
        View.Add(View.Models.Get("hero"), Pose.At(hero, 155) with { Outline = View.Models.Colour("navy"), Clip = 1 });
    }
}
