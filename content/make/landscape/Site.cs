using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>What one kind of landscape has of its own: the shape of its land, what covers it, and what people built there.</summary>
abstract class Site(LandscapeSettings settings)
{
    protected readonly LandscapeSettings settings = settings;

    readonly int seed = settings.Seed * 1000 + 100;

    public static Site Of(LandscapeSettings settings) => settings.Kind switch
    {
        LandscapeKind.City => new CitySite(settings),
        _ => new IslandSite(settings),
    };

    /// <summary>The colour of flat roofs.</summary>
    public virtual Vector3 FlatRoof => new(0.22f, 0.22f, 0.23f);

    public abstract HeightMap ShapeLand();

    public abstract House[] Build(HeightMap land);

    public abstract Surface Cover(in Spot spot);

    /// <summary>How much of the ground belongs to a town's streets and yards, which are drawn sharper than the picture could show them.</summary>
    public abstract float StreetsAt(float x, float z);

    /// <summary>What is known of a spot that has this height, slope and openness.</summary>
    public Spot Survey(float x, float z, float height, float slope, float openness) => new(
        x, z, height, slope, openness,
        Layers(x / 900, z / 900, seed + 1, 5), Layers(x / 130, z / 130, seed + 11, 4), Layers(x / 22, z / 22, seed + 21, 3));
}
