namespace ModelMaker.Parts;

/// <summary>The small things on a plane: landing gear, air brakes, pylons, antennas. The far version does without most of them.</summary>
public static class Fittings
{
    /// <summary>A leg with a wheel, or two side by side; legs beside the centre line come in pairs.</summary>
    /// <param name="top">Where the leg leaves the belly.</param>
    /// <param name="axle">Middle of the wheel.</param>
    public static void AddLeg(Aircraft plane, Vector3 top, Vector3 axle, float radius, float width, bool hasTwinWheels = false)
    {
        if (plane.IsFar) return;

        bool isPair = top.X != 0;
        float offset = hasTwinWheels ? width * 0.85f : 0;
        var hub = hasTwinWheels || !isPair ? axle : axle - Vector3.UnitX * (width * 0.9f);
        var knee = Vector3.Lerp(top, hub, 0.5f);
        List<Surface> pieces =
        [
            Shapes.Tube("Leg", Finish.White, 0.075f, top + (top - hub) * 0.15f, knee),
            Shapes.Tube("Piston", Finish.Steel, 0.048f, knee, hub),
            Shapes.Tube("Brace", Finish.White, 0.035f, knee, top + new Vector3(0, 0.05f, 0.55f)),
            Shapes.Tube("Axle", Finish.Steel, 0.035f, hub - Vector3.UnitX * offset, axle + Vector3.UnitX * offset),
        ];
        foreach (float x in hasTwinWheels ? new[] { -offset, offset } : [0f])
        {
            var middle = axle + Vector3.UnitX * x;
            pieces.Add(Shapes.Lathe("Tyre", Finish.Rubber, middle, Vector3.UnitX, Shapes.Scaled(width, radius,
                (-0.42f, 0.55f), (-0.50f, 0.82f), (-0.28f, 1), (0.28f, 1), (0.50f, 0.82f), (0.42f, 0.55f))));
            pieces.Add(Shapes.Lathe("Wheel", Finish.White, middle, Vector3.UnitX, Shapes.Scaled(width, radius,
                (-0.36f, 0), (-0.40f, 0.56f), (0.40f, 0.56f), (0.36f, 0))));
        }
        Add(plane.Gear, isPair, [.. pieces]);
    }

    /// <summary>The dark opening in the belly above the nose leg, with a door on each side.</summary>
    /// <param name="angle">How far round the hull the opening reaches, in half turns from the top; 1 is the keel.</param>
    /// <param name="door">Height of the open doors.</param>
    public static void AddBay(Aircraft plane, Hull hull, float from, float to, float angle, float door)
    {
        if (plane.IsFar) return;

        plane.Gear.AddPair(new Surface("Bay", (u, v) => hull.At(Maths.Mix(from, to, u), Maths.Mix(angle, 1, v)) - Vector3.UnitY * 0.012f)
        { Finish = Finish.Shadow, SeenFrom = -Vector3.UnitY });

        Vector3[] Ring(float z)
        {
            Vector3 edge = hull.At(z, angle) + new Vector3(0.005f, 0.02f, 0), sheet = Vector3.Normalize(new(0.12f, -1, 0)) * door,
                thickness = Vector3.UnitX * 0.03f;
            return [edge, edge + sheet, edge + sheet + thickness, edge + thickness];
        }
        plane.Gear.AddPair(Shapes.Loft("Door", Finish.Grey, Ring(from + 0.04f), Ring(to - 0.04f)));
    }

    /// <summary>An air brake that lies on the skin and opens about its front edge; one on each side.</summary>
    public static void AddBrake(Aircraft plane, Surface skin, Area area)
    {
        if (plane.IsFar) return;

        const float rim = 0.04f, thickness = 0.012f;
        Vector3 On(float u, float v, float height)
        {
            float a = Maths.Mix(area.U0, area.U1, u), b = Maths.Mix(area.V0, area.V1, v);
            return skin.At(a, b) + skin.Normal(a, b) * height;
        }
        float Border(float u, float v) => Math.Clamp(MathF.Min(MathF.Min(u, 1 - u), MathF.Min(v, 1 - v)) / rim, 0, 1);
        float Inner(float x) => Maths.Mix(rim, 1 - rim, x);
        var normal = skin.Normal((area.U0 + area.U1) / 2, (area.V0 + area.V1) / 2);
        float[] edges = [rim, 1 - rim];
        var outside = new Surface("Brake", (u, v) => On(u, v, Maths.Mix(-0.01f, thickness, Border(u, v))))
        {
            EdgesU = edges,
            EdgesV = edges,
            SeenFrom = normal
        };
        var inside = new Surface("BrakeInside", (u, v) => On(Inner(u), Inner(v), 0.002f)) { Finish = Finish.Paint(0.32f, 0.05f, 0.03f), SeenFrom = -normal };

        float front = On(1, 0.5f, 0).Z > On(0, 0.5f, 0).Z ? 1 : 0;
        Vector3 from = On(front, 0, 0), to = On(front, 1, 0);
        foreach (bool isLeft in new[] { false, true })
        {
            var part = plane.Skin.Add(isLeft
                ? Part.OnHinge($"{plane.Name}_SpoilerL", from.MirrorX(), to.MirrorX())
                : Part.OnHinge($"{plane.Name}_SpoilerR", from, to));
            part.Add(outside, Area.All, isLeft);
            part.Add(inside, Area.All, isLeft);
        }
    }

    /// <summary>A pylon below both wings, with the mounts for a missile below it.</summary>
    /// <param name="index">0 and 1 carry missiles against planes, 2 against ground targets.</param>
    /// <param name="top">Where the pylon meets the wing; z is its middle.</param>
    /// <param name="missile">Radius of the thickest missile that hangs there.</param>
    public static void AddPylon(Aircraft plane, int index, Vector3 top, float height, float length, float missile)
    {
        plane.MountPair($"ML{index}", $"MR{index}", top.X, top.Y - height - missile, top.Z);
        if (plane.IsFar) return;

        new Wing($"Pylon{index}", top with { Z = 0 }, -90,
            new Rib(-0.10f, top.Z + length * 0.55f, length * 1.05f, 0.08f),
            new Rib(height * 0.7f, top.Z + length * 0.50f, length, 0.08f),
            new Rib(height, top.Z + length * 0.42f, length * 0.85f, 0.07f))
        { Above = 0.5f, Sharpness = 0.6f }.AddPairTo(plane);
    }

    /// <summary>Navigation lights on the wing tips: green on the right, red on the left.</summary>
    public static void AddLights(Aircraft plane, Vector3 right)
    {
        if (plane.IsFar) return;

        var size = new Vector3(0.05f, 0.035f, 0.15f);
        plane.Body.Add(Shapes.Ball("Light", Finish.Light(0.03f, 0.75f, 0.28f) with { Glow = 0.35f }, right, size));
        plane.Body.Add(Shapes.Ball("Light", Finish.Light(0.95f, 0.04f, 0.03f) with { Glow = 0.35f }, right.MirrorX(), size));
    }

    /// <summary>A launch rail along the wing tip.</summary>
    public static void AddTipRail(Aircraft plane, Vector3 middle, float length)
    {
        if (plane.IsFar) return;

        plane.Body.AddPair(Shapes.Lathe("Rail", Finish.Grey, middle - Vector3.UnitZ * (length / 2), Vector3.UnitZ,
            Shapes.Scaled(length, 0.07f, (0, 0), (0.01f, 0.65f), (0.12f, 1), (0.85f, 1), (1, 0)), facets: 6));
    }

    /// <summary>A small blade on the centre line.</summary>
    public static void AddAntenna(Aircraft plane, Vector3 foot, float height)
    {
        if (plane.IsFar) return;

        new Wing("Antenna", foot with { Z = 0 }, 90, new Rib(-0.03f, foot.Z + 0.14f, 0.30f, 0.10f), new Rib(height, foot.Z - 0.02f, 0.14f, 0.10f))
        { Finish = Finish.Trim, Above = 0.5f }.AddTo(plane);
    }

    /// <summary>A cannon with turning barrels, below the nose.</summary>
    public static void AddGun(Aircraft plane, Vector3 muzzle, float length, float radius)
    {
        if (plane.IsFar) return;

        var back = muzzle - Vector3.UnitZ * length;
        Surface Turned(string name, Vector3 from, params (float, float)[] profile) =>
            Shapes.Lathe(name, Finish.DarkSteel, from, Vector3.UnitZ, Shapes.Scaled(length, radius, profile), facets: name == "Barrel" ? 5 : 0);
        plane.Body.Add(Turned("Breech", back, (0, 1.3f), (0.45f, 1.3f), (0.5f, 0.4f)));
        plane.Body.Add(Turned("Clamp", back, (0.91f, 0), (0.91f, 1), (0.95f, 1), (0.95f, 0)));
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * Maths.Pi / 3);
            plane.Body.Add(Turned("Barrel", back + new Vector3(sin, cos, 0) * radius * 0.66f, (0.4f, 0.26f), (1, 0.26f), (1, 0)));
        }
    }

    /// <summary>The air-speed probe on the nose.</summary>
    public static void AddProbe(Aircraft plane, Vector3 from, float length)
    {
        if (plane.IsFar) return;

        plane.Body.Add(Shapes.Lathe("Probe", Finish.Steel, from, Vector3.UnitZ,
            Shapes.Scaled(length, 0.022f, (0, 1), (0.55f, 1), (0.6f, 0.55f), (1, 0.4f), (1, 0))));
    }

    static void Add(Part part, bool isPair, Surface[] surfaces)
    {
        if (isPair) part.AddPair(surfaces); else part.Add(surfaces);
    }
}
