using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Where the trees' shadows fall on the ground's picture. Without them, trees in the open seem to float.</summary>
sealed class TreeShadows
{
    /// <summary>Metres; slopes that fall away from the sun would make a shadow endless.</summary>
    const float Longest = 60;

    readonly HeightMap land;
    readonly int side;
    readonly float step;
    readonly float[] shadows;

    public TreeShadows(LandscapeSettings settings, HeightMap land, Tree[] trees)
    {
        (this.land, side) = (land, settings.GroundPixels);
        step = 2 * land.Half / side;
        shadows = new float[side * side];
        foreach (var tree in trees) Add(tree, settings.SunDirection);
    }

    /// <summary>How much of the sun a pixel loses to the trees.</summary>
    public float At(int x, int y) => shadows[y * side + x];

    /// <summary>Shades the pixels whose way to the sun leads through the crown, which is taken for a ball.</summary>
    void Add(in Tree tree, Vector3 sun)
    {
        var radius = tree.Height * 0.4f;
        var crown = tree.Position + Vector3.UnitY * radius * 0.8f;
        var (near, far) = ((crown + new Vector3(land.Half)) / step, (crown - sun * Longest + new Vector3(land.Half)) / step);
        var (low, high) = (Vector3.Min(near, far) - new Vector3(2), Vector3.Max(near, far) + new Vector3(2));
        for (var y = Math.Max((int)low.Z, 0); y < Math.Min(high.Z, side); y++)
            for (var x = Math.Max((int)low.X, 0); x < Math.Min(high.X, side); x++)
            {
                var (east, north) = ((x + 0.5f) * step - land.Half, (y + 0.5f) * step - land.Half);
                var way = crown - new Vector3(east, land.HeightAt(east, north), north);
                var miss = Vector3.Distance(way, sun * Math.Clamp(Vector3.Dot(way, sun), 0, Longest));
                shadows[y * side + x] = MathF.Max(shadows[y * side + x], Step(radius + step / 2, radius - step / 2, miss));
            }
    }
}
