namespace ModelMaker.Core;

/// <summary>
/// A piece of skin: points as a function of u and v, both from 0 to 1. How many triangles it
/// becomes is decided later; its texture space and its normals follow from the function.
/// </summary>
public sealed class Surface(string name, Func<float, float, Vector3> at)
{
    const float Step = 0.002f;
    float? side;

    /// <summary>What the paint calls this piece, for example "Wing". A model with a far version gives each painted piece a name of its own.</summary>
    public string Name { get; } = name;

    public Func<float, float, Vector3> At { get; } = at;

    /// <summary>Hard edges across u and across v.</summary>
    public float[] EdgesU { get; init; } = [];
    public float[] EdgesV { get; init; } = [];

    /// <summary>Places that must be cut although the skin is smooth there.</summary>
    public float[] CutsU { get; init; } = [];
    public float[] CutsV { get; init; } = [];

    /// <summary>A fixed look; without one the piece is painted by the coat.</summary>
    public Finish? Finish { get; init; }

    /// <summary>The skin is seen from its hollow side, like the inside of an air intake.</summary>
    public bool Inside { get; init; }

    /// <summary>For open pieces that bulge nowhere: a direction from which the skin is seen.</summary>
    public Vector3? SeenFrom { get; init; }

    /// <summary>The value of <see cref="Side"/> where the shape's maker knows it.</summary>
    public float? KnownSide { get; init; }

    /// <summary>Above 1: finer triangles than its neighbours.</summary>
    public float Detail { get; init; } = 1;

    /// <summary>Share of the normal texture resolution.</summary>
    public float Sharpness { get; init; } = 1;

    /// <summary>For painted pieces: how much the paint shines by itself, like a lit dial.</summary>
    public float Glow { get; init; }

    /// <summary>Joints of moving parts and doors, painted as dark lines.</summary>
    public List<Area> Joints { get; } = [];

    /// <summary>The same skin on the other side of the plane, with paint of its own.</summary>
    public Surface Mirrored()
    {
        var mirrored = new Surface(Name + ".left", (u, v) => At(u, v).MirrorX())
        {
            EdgesU = EdgesU,
            EdgesV = EdgesV,
            CutsU = CutsU,
            CutsV = CutsV,
            Finish = Finish,
            Inside = Inside,
            SeenFrom = SeenFrom?.MirrorX(),
            KnownSide = -KnownSide,
            Detail = Detail,
            Sharpness = Sharpness,
            Glow = Glow,
        };
        mirrored.Joints.AddRange(Joints);
        return mirrored;
    }

    /// <summary>+1 when the cross product of the u and v directions points out of the skin, else -1.</summary>
    public float Side => side ??= KnownSide ?? FindSide();

    /// <summary>
    /// The outward normal. sideU and sideV say which side of a hard edge is meant: -1, +1, or 0 for a smooth place.
    /// </summary>
    public Vector3 Normal(float u, float v, int sideU = 0, int sideV = 0)
    {
        for (float inward = 0; inward < 0.2f; inward = inward * 2 + 0.004f)
        {
            // Where the skin runs into a point one direction vanishes: look a little further in.
            float a = Math.Clamp(u + inward * (u > 0.5f ? -1 : 1), 0, 1), b = Math.Clamp(v + inward * (v > 0.5f ? -1 : 1), 0, 1);
            var alongU = At(Math.Min(a + (sideU < 0 ? 0 : Step), 1), b) - At(Math.Max(a - (sideU > 0 ? 0 : Step), 0), b);
            var alongV = At(a, Math.Min(b + (sideV < 0 ? 0 : Step), 1)) - At(a, Math.Max(b - (sideV > 0 ? 0 : Step), 0));
            var normal = Vector3.Cross(alongU, alongV);
            float size = alongU.Length() * alongV.Length();
            if (size > 1e-11f && normal.Length() > 0.02f * size) return Vector3.Normalize(normal) * Side;
        }
        return Vector3.UnitY;
    }

    float FindSide()
    {
        const int n = 24;
        var points = new Vector3[n + 1, n + 1];
        var middle = Vector3.Zero;
        for (int i = 0; i <= n; i++)
            for (int j = 0; j <= n; j++)
                middle += points[i, j] = At(i / (float)n, j / (float)n);
        middle /= (n + 1) * (n + 1);

        float outward = 0;
        for (int i = 0; i < n; i++)
            for (int j = 0; j < n; j++)
            {
                var corner = points[i, j];
                var normal = Vector3.Cross(points[i + 1, j] - corner, points[i, j + 1] - corner)
                           + Vector3.Cross(points[i, j + 1] - points[i + 1, j + 1], points[i + 1, j] - points[i + 1, j + 1]);
                outward += Vector3.Dot(normal, SeenFrom ?? corner - middle);
            }
        return outward < 0 != Inside ? -1 : 1;
    }
}

/// <summary>A rectangle in a surface's u and v.</summary>
public readonly record struct Area(float U0, float V0, float U1, float V1)
{
    public static readonly Area All = new(0, 0, 1, 1);
}
