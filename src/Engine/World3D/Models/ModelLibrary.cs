using System.Numerics;

namespace Engine;

// All models and colours by name, read from a folder of recipes. Things under several names share one model.
public sealed class ModelLibrary
{
    readonly Dictionary<string, Model> models;
    readonly Dictionary<string, Vector3> colours = [];

    public readonly List<string> Problems = []; // one line each, with file and line
    public readonly Model[] All;

    internal readonly int Poses; // sampled part places over all models

    public ModelLibrary(string folder)
    {
        models = new ModelReader(
            Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal),
            colours,
            Problems
        ).Models;
        All = [.. models.Values.Distinct()];
        for (int i = 0; i < All.Length; i++)
        {
            All[i].Index = i;
            All[i].FirstPose = Poses;
            if (All[i].Fine)
                continue; // worked out anew for each picture
            int frames = 0;
            foreach (var clip in All[i].Clips)
            {
                clip.FirstFrame = frames;
                frames += clip.Frames = Math.Clamp((int)(clip.Length * 60), 1, 40);
            }
            Poses += frames * All[i].Parts.Count;
        }
    }

    public bool Has(string name) => models.ContainsKey(name);

    // A missing name costs one line and gives a plain stand-in.
    public Model Get(string name)
    {
        if (models.TryGetValue(name, out var model))
            return model;
        if (World.IsRunning)
            World.Current.Log.Once($"no model '{name}'");
        return All[0];
    }

    public Vector3 Colour(string name) =>
        colours.TryGetValue(name, out var colour) ? colour : throw new ArgumentException($"no colour '{name}'");

    internal bool TryColour(string name, out Vector3 colour) => colours.TryGetValue(name, out colour);

    /// <summary>Builds the meshes that a battle draws.</summary>
    internal void Prepare()
    {
        foreach (var model in All)
        {
            model.Mesh(model.Fine ? MeshLevel.Full : MeshLevel.Middle);
            model.Mesh(MeshLevel.Shell);
        }
    }

    // Every clip of every model, as rows of part matrices in the order of FirstPose.
    internal Vector4[] SamplePoses()
    {
        var rows = new Vector4[Poses * 3];
        Parallel.ForEach(
            All.Where(m => !m.Fine),
            model =>
            {
                Span<Joint> joints = new Joint[model.Joints];
                int at = model.FirstPose;
                foreach (var clip in model.Clips)
                    for (int i = 0; i < clip.Frames; i++, at += model.Parts.Count)
                    {
                        model.Sample(
                            clip,
                            clip.Length * i / (clip.Loops ? clip.Frames : Math.Max(1, clip.Frames - 1)),
                            joints
                        );
                        model.Place(joints, rows.AsSpan(at * 3));
                    }
            }
        );
        return rows;
    }
}
