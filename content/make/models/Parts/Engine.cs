namespace ModelMaker.Parts;

/// <summary>Air intakes and jet nozzles.</summary>
public static class Engine
{
    /// <summary>Lines the open front of a hull with a lip and a dark duct.</summary>
    public static void AddIntake(Aircraft plane, Hull hull, float front, float depth = 1.6f, float narrowing = 0.8f)
    {
        if (plane.IsFar) plane.Body.AddPair(hull.Skin, hull.Front, Finish.Dark);
        else AddMouth(plane.Body, hull, front, depth, narrowing);
    }

    /// <summary>The same for any hull; <paramref name="depth"/> also scales the lip.</summary>
    public static void AddMouth(Part part, Hull hull, float front, float depth, float narrowing)
    {
        // Distance behind the rim and size of the ring, from the outside over the lip into the duct.
        float unit = depth / 1.6f;
        (float back, float size)[] lip = [(0.05f * unit, 1.006f), (0, 1.002f), (-0.012f * unit, 0.985f), (0.02f * unit, 0.955f), (0.10f * unit, 0.935f)];
        (float back, float size)[] duct = [lip[^1], (0.35f * depth, 0.88f), (depth, narrowing), (depth * 1.001f, 0)];

        Surface Through(string name, Finish finish, (float back, float size)[] rings) => new(name, (u, v) =>
        {
            var (i, t) = Shapes.Cell(u, rings.Length - 1);
            float back = Maths.Mix(rings[i].back, rings[i + 1].back, t), size = Maths.Mix(rings[i].size, rings[i + 1].size, t);
            Vector3 rim = hull.At(front, hull.IsCentred ? v : 2 * v - 0.5f), middle = (hull.At(front, 0) + hull.At(front, 1)) / 2;

            // A rim that leans gives way to upright rings further in.
            float lean = Maths.Smooth(depth, 0.1f * unit, back);
            return Vector3.Lerp(middle, rim, size) with { Z = Maths.Mix(middle.Z, rim.Z, lean) - back };
        })
        { Finish = finish, Inside = true, CutsU = Shapes.Steps(rings.Length - 1) };

        part.AddPair(Through("Lip", Finish.Trim, lip));
        part.AddPair(Through("Duct", Finish.Dark, duct));
    }

    /// <summary>A round nozzle with petals; its mouth lies at <paramref name="exit"/> and opens backwards.</summary>
    /// <param name="mounts">Names of the flame mounts: one for a nozzle on the centre line, else left and right.</param>
    /// <param name="rim">Radius where it meets the hull.</param>
    /// <param name="mouth">Radius at the open end.</param>
    public static void AddNozzle(Aircraft plane, string mounts, Vector3 exit, float length, float rim, float mouth)
    {
        AddMounts(plane, mounts, exit);
        int petals = plane.IsFar ? 8 : 18;
        Surface Turned(string name, Finish finish, (float, float)[] profile, bool isInside = false, Vector3? seenFrom = null) =>
            Shapes.Lathe(name, finish, exit, Vector3.UnitZ, profile, isInside, name == "Collar" ? 0 : petals, seenFrom);

        Add(plane.Body, exit, Turned("Petals", Finish.DarkSteel, [(0, mouth), (length * 0.62f, Maths.Mix(mouth, rim, 0.72f)), (length, rim)]));
        if (plane.IsFar)
        {
            Add(plane.Glow, exit, Turned("Heat", Finish.Fire, [(length * 0.1f, mouth * 1.05f), (0, 0)], seenFrom: -Vector3.UnitZ));
            return;
        }
        Add(plane.Body, exit, Turned("Collar", Finish.Titanium, Shapes.Scaled(length, rim, (0.97f, 0.95f), (0.98f, 1.035f), (1.09f, 1.04f), (1.11f, 0.9f))));
        Add(plane.Body, exit, Turned("Throat", Finish.Soot, Shapes.Scaled(length, mouth, (0, 1), (0.75f, 0.80f), (1.6f, 0.92f)), isInside: true));
        Add(plane.Glow, exit, Turned("Heat", Finish.Fire, Shapes.Scaled(length, mouth, (1.6f, 0.97f), (1.5f, 0.45f), (1.55f, 0)), seenFrom: -Vector3.UnitZ));
    }

    /// <summary>A flat nozzle, painted like the hull around it.</summary>
    /// <param name="size">Half the width and half the height of the mouth.</param>
    public static void AddFlatNozzle(Aircraft plane, string mounts, Vector3 exit, Vector2 size, float length)
    {
        AddMounts(plane, mounts, exit);
        Vector3[] Ring(float z, float width, float height, float cut = 0.25f) =>
            Shapes.Frame(exit + Vector3.UnitZ * z, Vector3.UnitX * size.X * width, Vector3.UnitY * size.Y * height, size.Y * cut);
        Surface Walls(string name, Finish? finish, Vector3[] from, Vector3[] to, bool isInside = false) => new(name, (u, v) =>
        {
            var (i, t) = Shapes.Cell(v, 8);
            return Vector3.Lerp(Vector3.Lerp(from[i], from[(i + 1) % 8], t), Vector3.Lerp(to[i], to[(i + 1) % 8], t), u);
        })
        { Finish = finish, Inside = isInside, EdgesV = Shapes.Steps(8) };

        Add(plane.Body, exit, Walls("Lips", null, Ring(0, 1, 1), Ring(length, 1.12f, 1.55f)));
        Add(plane.Body, exit, Walls("Throat", Finish.Soot, Ring(0, 1, 1), Ring(length * 1.1f, 0.9f, 0.85f), isInside: true));
        var middle = exit + Vector3.UnitZ * length * 1.08f;
        Add(plane.Glow, exit, new Surface("Heat", (u, v) => middle + new Vector3((2 * u - 1) * size.X * 0.92f, (2 * v - 1) * size.Y * 0.90f, 0))
        { Finish = Finish.Fire, SeenFrom = -Vector3.UnitZ });
    }

    static void AddMounts(Aircraft plane, string mounts, Vector3 exit)
    {
        if (mounts.Split(' ') is [var left, var right]) plane.MountPair(left, right, exit.X, exit.Y, exit.Z);
        else plane.Mount(mounts, exit.X, exit.Y, exit.Z);
    }

    static void Add(Part part, Vector3 place, Surface surface)
    {
        if (place.X == 0) part.Add(surface); else part.AddPair(surface);
    }
}
