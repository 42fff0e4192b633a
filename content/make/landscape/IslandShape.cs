using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>The land before water has worked on it: outline, coast, hills and mountains.</summary>
sealed class IslandShape(LandscapeSettings settings)
{
    const float SeaFloor = -0.35f;

    readonly int seed = settings.Seed * 1000;
    readonly float border = settings.Cells * settings.CellSize / 2000;

    /// <summary>The height at a point in kilometres.</summary>
    public float HeightAt(float x, float z)
    {
        // a bent grid bends the coast and the valleys
        var bentX = x + 2.2f * Layers(x * 0.26f, z * 0.26f, seed + 11, 5);
        var bentZ = z + 2.2f * Layers(x * 0.26f, z * 0.26f, seed + 17, 5);
        var inland = Inland(x, z, bentX, bentZ);
        if (inland <= 0) return Depth(-inland);

        var height = Shore(inland, Step(0, 0.25f, Layers(x * 0.35f, z * 0.35f, seed + 41, 3) + 0.03f));

        var hills = Step(0.10f, 0.42f, inland + 0.10f * Step(0, 6, z) - 0.05f + 0.30f * Layers(x * 0.28f, z * 0.28f, seed + 51, 3));
        height += hills * settings.HillHeight * MathF.Pow(0.5f + 0.5f * Layers(bentX * 0.62f, bentZ * 0.62f, seed + 61, 6, 0.45f), 1.6f);

        var mountains = Step(0.34f, 0.86f, inland + 0.12f * Step(-1, 4, z) - 0.06f + 0.16f * Layers(x * 0.3f, z * 0.3f, seed + 71, 3));
        return height + mountains * settings.MountainHeight * Crests(bentX * 0.24f + 0.4f, bentZ * 0.24f, seed + 81, 8);
    }

    /// <summary>0 at the coast, 1 in the middle of the island, negative in the sea.</summary>
    float Inland(float x, float z, float bentX, float bentZ)
    {
        var way = (new Vector2(bentX, bentZ) * 1000 - settings.IslandCentre) / settings.IslandReach;
        var inland = 1 - way.Length() + 0.42f * Layers(bentX * 0.42f, bentZ * 0.42f, seed + 23, 6);
        foreach (var bay in settings.Bays) inland -= Share(bay, x, z);
        foreach (var islet in settings.Islets)
            inland = MathF.Max(inland, Share(islet, x, z) - 0.10f + 0.05f * Layers(x, z, seed + 5, 3));

        return float.Lerp(SeaFloor, inland, Step(border - 0.34f, border - 1.44f, MathF.Max(MathF.Abs(x), MathF.Abs(z))));
    }

    static float Share(Mound mound, float x, float z) =>
        mound.Strength * MathF.Exp(-(new Vector2(x, z) * 1000 - mound.At).LengthSquared() / (mound.Radius * mound.Radius));

    /// <summary>The beach slopes on through the water line, so that land and sea never share a plane.</summary>
    static float Depth(float seaward) =>
        -300 * MathF.Min(seaward, 0.03f) - 60 * Step(0.01f, 0.16f, seaward) - 50 * seaward;

    static float Shore(float inland, float cliff) =>
        300 * MathF.Min(inland, 0.02f) + 55 * Step(0.02f, 0.2f, inland) + cliff * 70 * Step(0.004f, 0.022f, inland);
}
