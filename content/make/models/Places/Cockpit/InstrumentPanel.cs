namespace ModelMaker.Places;

/// <summary>The cockpit's panel with its screens, dials and keys. Places on it are metres from its middle: x right, y up.</summary>
public static class InstrumentPanel
{
    public const float HalfWidth = 0.58f, Bottom = -0.17f, DialRadius = 0.06f, ScreenHalf = 0.09f, KeyStep = 0.034f;
    const float Tilt = 15; // degrees, facing up

    public static readonly Vector2 SpeedDial = new(-0.134f, -0.03f), GyroDial = new(0, -0.03f), CompassDial = new(0.134f, -0.03f);
    public static readonly Vector2 RightScreen = new(0.335f, -0.002f), Keypad = new(0, 0.09f), SmallDial = new(0.505f, -0.035f);

    /// <summary>Depth of the keypad's face in front of the panel.</summary>
    const float KeypadLift = 0.03f;

    static readonly Vector3 middle = FighterCockpit.Eye + new Vector3(0, -0.34f, 0.72f), outward = (-Vector3.UnitZ).Turned(Tilt, 0);
    static readonly Quaternion turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Tilt * Maths.Pi / 180);
    static readonly Finish black = Finish.Paint(0.010f, 0.011f, 0.013f), key = Finish.Paint(0.05f, 0.054f, 0.06f);
    static readonly Finish needle = Finish.Light(0.5f, 0.5f, 0.45f), amber = Finish.Light(0.6f, 0.17f, 0.01f);

    /// <summary>The panel's upper edge.</summary>
    public static float TopAt(float x) => 0.17f - 0.15f * MathF.Pow(MathF.Abs(x) / HalfWidth, 4.5f);

    /// <param name="lift">Metres in front of the panel.</param>
    public static Vector3 At(Vector2 place, float lift = 0) => middle + new Vector3(place, -lift).Turned(Tilt, 0);

    public static Vector2 PlaceOf(Vector3 point) => (point - middle).Turned(-Tilt, 0).AsVector2();

    public static void AddTo(Model model, Part body)
    {
        body.Add(new Surface("Panel", (u, v) =>
        {
            float x = (2 * u - 1) * HalfWidth;
            return At(new(x, Maths.Mix(Bottom, TopAt(x), v)));
        })
        { SeenFrom = outward, CutsU = Shapes.Steps(24) });

        AddScreen(model, body, "Dashboard_State", RightScreen with { X = -RightScreen.X });
        AddScreen(model, body, "Dashboard_Map", RightScreen);
        body.Add(Arrow(amber, RightScreen - new Vector2(0, 0.008f), length: 0.02f, width: 0.007f, lift: 0.016f)); // the player's place on the map
        AddDials(model, body);
        AddKeypad(body);
    }

    static void AddScreen(Model model, Part body, string name, Vector2 middle)
    {
        body.Add(Slab(black, middle, new(ScreenHalf + 0.026f), lift: 0.012f, bevel: 0.012f));
        Moving(model, name, middle).Add(Face("Screen", middle, new(ScreenHalf), lift: 0.014f, Finish.Badge));
        for (int i = -2; i <= 2; i++)
            foreach (int side in (int[])[-1, 1])
            {
                var place = new Vector2(i * KeyStep, side * (ScreenHalf + 0.013f));
                body.Add(Slab(key, middle + place, new(0.011f, 0.007f), lift: 0.019f));
                body.Add(Slab(key, middle + new Vector2(place.Y, place.X), new(0.007f, 0.011f), lift: 0.019f));
            }
    }

    static void AddDials(Model model, Part body)
    {
        foreach (var middle in (Vector2[])[SpeedDial, GyroDial, CompassDial]) body.Add(Bezel(middle, DialRadius));
        body.Add(Disc("SpeedDial", SpeedDial, DialRadius), Shapes.Lathe("Hub", key, At(SpeedDial), outward, [(0, 0.007f), (0.012f, 0.007f), (0.013f, 0)], facets: 10));
        Moving(model, "Dashboard_Speed", SpeedDial).Add(Arrow(needle, SpeedDial, length: 0.054f, width: 0.004f, lift: 0.008f));

        Moving(model, "Dashboard_Gyro", GyroDial).Add(Disc("GyroDial", GyroDial, DialRadius));
        body.AddPair(Face("Wing", GyroDial + new Vector2(0.025f, 0), new(0.015f, 0.002f), lift: 0.008f, amber));
        body.Add(Face("Nose", GyroDial, new(0.003f), lift: 0.008f, amber));

        Moving(model, "Dashboard_Direction", CompassDial).Add(Disc("CompassDial", CompassDial, DialRadius));
        body.Add(Arrow(amber, CompassDial - new Vector2(0, 0.014f), length: 0.038f, width: 0.009f, lift: 0.008f));

        body.AddPair(Bezel(SmallDial, 0.034f), Disc("SmallDial", SmallDial, 0.034f));
    }

    static void AddKeypad(Part body)
    {
        body.Add(Slab(black, Keypad, new(0.112f, 0.046f), KeypadLift, bevel: 0.008f));
        body.Add(Face("Keypad", Keypad, new(0.104f, 0.039f), KeypadLift + 0.001f));
        foreach (int side in (int[])[-1, 1])
        {
            var middle = new Vector2(side * 0.165f, 0.082f);
            body.Add(Slab(black, middle, new(0.042f, 0.034f), lift: 0.008f, bevel: 0.004f));
            body.Add(Face("Lamps", middle, new(0.037f, 0.03f), lift: 0.009f));
        }
    }

    /// <summary>A node whose z axis points into the panel, so that the game turns it about z.</summary>
    static Part Moving(Model model, string name, Vector2 middle) => model.Root.Add(new Part(name, At(middle), turn));

    static Surface Face(string name, Vector2 middle, Vector2 half, float lift, Finish? finish = null) =>
        new(name, (u, v) => At(middle + half * new Vector2(2 * u - 1, 1 - 2 * v), lift)) { SeenFrom = outward, Finish = finish, Sharpness = 1.8f, Glow = 0.07f };

    // A square of texture, pulled onto a circle.
    static Surface Disc(string name, Vector2 middle, float radius) => new(name, (u, v) =>
    {
        float x = 2 * u - 1, y = 2 * v - 1;
        return At(middle + 1.06f * radius * new Vector2(x * MathF.Sqrt(1 - y * y / 2), y * MathF.Sqrt(1 - x * x / 2)), 0.003f);
    })
    { SeenFrom = outward, Sharpness = 2, Glow = 0.08f, CutsU = Shapes.Steps(10), CutsV = Shapes.Steps(10) };

    static Surface Bezel(Vector2 middle, float radius) =>
        Shapes.Lathe("Bezel", key with { Shine = 0.5f }, At(middle), outward, [(0, radius + 0.007f), (0.011f, radius + 0.005f), (0.012f, radius + 0.001f), (0.003f, radius - 0.001f)], facets: 28);

    static Surface Arrow(Finish finish, Vector2 foot, float length, float width, float lift) =>
        new("Arrow", (u, v) => At(foot + new Vector2((2 * u - 1) * width * (1 - 0.9f * v), v * length), lift)) { SeenFrom = outward, Finish = finish };

    static Surface[] Slab(Finish finish, Vector2 middle, Vector2 half, float lift, float bevel = 0)
    {
        Vector3[] Ring(float height) => Shapes.Frame(At(middle, height), Vector3.UnitX * half.X, Vector3.UnitY.Turned(Tilt, 0) * half.Y, bevel);
        return Shapes.Loft("Slab", finish, Ring(-0.002f), Ring(lift));
    }
}
