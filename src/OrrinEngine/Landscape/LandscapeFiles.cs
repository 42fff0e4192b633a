namespace OrrinEngine;

/// <summary>
/// The parts of a landscape that take long to load; worker threads prepare them. Those of the last landscape stay cached, because hangar and
/// battles show the same one.
/// </summary>
sealed class LandscapeFiles
{
    static LandscapeFiles? last;

    LandscapeFiles(string map, LandscapeSettings settings)
    {
        Settings = settings;
        var file = Assets.Locate($"landscape_{map}_Shape");
        Land = Task.Run(() => file == null ? null : ReadLand(map, file));
        Pictures = LandscapePictures.Load(map, settings.GroundPixels);
        _ = SoftSprites.Picture; // of its trees and clouds
    }

    public LandscapeSettings Settings { get; }

    /// <summary>The loaded land; null if its file is missing or broken, which is logged.</summary>
    public Task<(LandscapeShape Shape, TerrainMesh Mesh, TreeRenderer.Forest Forest)?> Land { get; }

    public Task<LandscapePictures> Pictures { get; }

    /// <summary>The files of a landscape; null if there is no such landscape.</summary>
    public static LandscapeFiles? Of(string map)
    {
        var settings = Assets.Load<LandscapeSettings>($"landscape_{map}").Asset;
        if (!settings.Exists()) return null;
        return last?.Settings == settings ? last : last = new LandscapeFiles(map, settings); // a newer package has other settings
    }

    [ResetState]
    static void Forget() => last = null;

    static (LandscapeShape, TerrainMesh, TreeRenderer.Forest)? ReadLand(string map, AssetFile file)
    {
        try
        {
            var shape = LandscapeShape.Read(new MemoryStream(file.ReadBytes()));
            return (shape, new TerrainMesh(shape.Land) { Name = "Terrain" }, new TreeRenderer.Forest(shape.Trees));
        }
        catch (Exception error)
        {
            Log.Error($"The shape of the landscape \"{map}\" is broken: {error.Message}");
            return null;
        }
    }
}
