using System.Numerics;

namespace Engine;

/// <summary>
/// All models and colours by name, read from a folder of recipes. Things under several names share one model.
/// </summary>
public sealed class ModelLibrary
{
    readonly Dictionary<string, Model> models;
    readonly Dictionary<string, Vector3> colours = [];

    /// <summary>What was wrong in the recipes: one line each, with file and line.</summary>
    public readonly List<string> Problems = [];

    /// <summary>Every model once. The first is the stand-in for unknown names.</summary>
    public readonly Model[] All;

    /// <summary>How many part matrices the sampled poses of all models have together.</summary>
    internal readonly int Poses;

    /// <summary>Reads all recipes of a folder. Meshes are only built when they are wanted.</summary>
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
                clip.Frames = Math.Clamp((int)(clip.Length * 60), 1, 40);
                frames += clip.Frames;
            }
            Poses += frames * All[i].Parts.Count;
        }
    }

    /// <summary>Whether a model has this name.</summary>
    public bool Has(string name) => models.ContainsKey(name);

    /// <summary>The model of that name. An unknown name is logged once and gives a plain stand-in.</summary>
    public Model Get(string name)
    {
        if (models.TryGetValue(name, out var model))
            return model;
        if (World.IsRunning)
            World.Current.Log.Once($"no model '{name}'");
        return All[0];
    }

    /// <summary>The colour of that name. It throws for an unknown one.</summary>
    public Vector3 Colour(string name) =>
        colours.TryGetValue(name, out var colour) ? colour : throw new ArgumentException($"no colour '{name}'");

    /// <summary>Finds the colour of that name.</summary>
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

    /// <summary>
    /// Samples every clip of every model that is not fine, as rows of part matrices in the order of
    /// <see cref="Model.FirstPose"/>.
    /// </summary>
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
