/*
 * Collects the buildings of one airfield in a single mesh. A caller sets the place with At and
 * then calls the method of one building, which adds its walls, boxes and turned shapes to the
 * shared masonry at that pose; Finish turns all of it into the mesh. Shelters and halls are built
 * by Shed, houses with floors by Storeys. Pose and girth stay in force until they are set again,
 * so each building needs its own At.
 */
using Paint = OrrinEngine.Masonry.Paint;

namespace OrrinEngine;

/// <summary>The kinds of buildings on an airfield. Each stands at zero and looks along z, to the runway.</summary>
sealed class AirfieldBuildings
{
    /// <summary>Large buildings reach below the ground, which is not quite level at the rim.</summary>
    const float Foot = -1;

    static readonly Paint concrete = new(0xb4b1a6), white = new(0xdedcd2), roofing = new(0x77766f), dark = new(0x2c3036);
    static readonly Paint orange = new(0xe8801a), red = new(0xb8492f), yellow = new(0xe0b020), glass = new(0x3c5a6e, 1.6f, 0.6f);
    static readonly Paint vault = new(0x808b88, 2, 0.3f), sheet = new(0xb8bfc4, 1.5f, 0.2f), gate = new(0x66798c, 2.6f, 0.25f);
    static readonly Paint windows = new(0xdedcd2, 3, 0.95f);

    readonly Masonry masonry = new();

    /// <summary>Sets the position of the next building.</summary>
    public AirfieldBuildings At(float along, float left)
    {
        // The mesh has z along the runway and x to its right, hence -left. A building on the left
        // turns its z to +x, one on the right to -x, so both face the runway: with left = 160, a
        // hall's front is at x = -160 and its back, 42 m deep, at -202.
        masonry.Pose = Matrix4x4.CreateRotationY(MathF.CopySign(MathF.PI / 2, left)) * Matrix4x4.CreateTranslation(-left, 0, along);
        // Undoes the small girth that a mast or a tanker has left behind.
        masonry.Girth = 10;
        return this;
    }

    public Mesh Finish() => masonry.Finish("Airfield buildings");

    /// <summary>A vault for one fighter.</summary>
    public void Shelter()
    {
        Shed(Arch(14, 10.5f), Arch(12.4f, 9.2f), length: 34, vault, concrete);
        // Lies just before the gate at z = -2. At 2.7 m up the mouth is still about 11.8 m wide to
        // each side, so the bar ends short of the wall.
        masonry.Box(orange, new(-11.6f, 2, -2), new(11.6f, 2.7f, -1.7f));
        masonry.Box(concrete, new(-4, Foot, -40), new(4, 5, -34)); // leads the exhaust away
    }

    /// <summary>A steel hall with workshops at its side.</summary>
    public void Hall()
    {
        // Both outlines need matching corners in the same order, because Shed joins them in pairs.
        // The mouth's middle corner lies on a straight edge and is there as the partner of the
        // ridge.
        Vector2[] outline = [new(28, Foot), new(28, 14), new(0, 19), new(-28, 14), new(-28, Foot)];
        Vector2[] mouth = [new(23, Foot), new(23, 11.5f), new(0, 11.5f), new(-23, 11.5f), new(-23, Foot)];
        Shed(outline, mouth, length: 42, sheet, sheet);
        masonry.Box(orange, new(-28.3f, 11.7f, -42.3f), new(28.3f, 12.7f, 0.3f));
        // Ends at z = -3, behind the gate at -2, so the glass shows at the sides but not in the
        // mouth.
        masonry.Box(glass, new(-28.3f, 7.5f, -39), new(28.3f, 10, -3));
        masonry.Box(dark, new(-7, Foot, -2), new(7, 11.5f, -1.7f)); // the gate is ajar
        Storeys(1, new(28, -36), new(38, -6));
    }

    /// <summary>A hall for passengers with three piers, at which airliners dock.</summary>
    public void Terminal()
    {
        Storeys(3, new(-290, -64), new(290, -4));
        masonry.Box(sheet, new(-300, 11.4f, -74), new(300, 12.8f, 6)); // the roof reaches over the forecourt
        foreach (var pier in (float[])[-190, 0, 190])
        {
            // The piers reach 118 m towards the runway; with the front 372 m from it, they end at
            // 254 m, out on the apron.
            Storeys(2, new(pier - 12, -4), new(pier + 12, 118));
            masonry.Box(sheet, new(pier - 16, 8, -4), new(pier + 16, 9, 124));
            masonry.Box(glass, new(pier - 34, 12.8f, -58), new(pier + 34, 19, -12));
            masonry.Box(white, new(pier - 40, 19, -64), new(pier + 40, 20.4f, -6));
        }
    }

    public void Offices()
    {
        Storeys(3, new(-26, -16), new(10, 0));
        Storeys(1, new(10, -14), new(34, -2));
        masonry.Box(sheet, new(-18, 11, -11), new(-11, 13.5f, -5));
    }

    public void Tower()
    {
        Storeys(2, new(-8, -9), new(20, 9));
        // Each entry leads from the ring before it to a new height and radius: the shaft narrows
        // from 4.6 to 3.4 m at 33 m up, then widens to 6.8. Two entries at one height make a flat
        // ring, such as the ledge at 38.2 m.
        masonry.Turn(8, 4.6f, (white, 33, 3.4f), (white, 37, 6.8f), (concrete, 38.2f, 6.8f), (roofing, 38.2f, 5.6f), (glass, 42.4f, 6.9f),
            (dark, 42.4f, 7.5f), (red, 43.4f, 7.5f), (red, 44.4f, 5));
        // Set only now, so that the mast fades from afar but the tower keeps its girth of 10.
        masonry.Girth = 0.4f;
        masonry.Box(white, new(-0.2f, 44.4f, -0.2f), new(0.2f, 54, 0.2f));
    }

    public void Tank() => masonry.Turn(14, 8, (white, 7, 8), (orange, 8.2f, 8), (white, 10, 8), (concrete, 11.2f, 1));

    public void Radar() => masonry.Turn(12, 5.5f, (concrete, 12, 4), (red, 13, 6), (roofing, 13, 4),
        (white, 15.5f, 6.4f), (white, 18.5f, 7), (white, 21.5f, 6.2f), (white, 24, 4), (white, 25, 1.2f));

    public void Floodlight()
    {
        masonry.Girth = 0.6f;
        masonry.Box(white, new(-0.3f, 0, -0.3f), new(0.3f, 22, 0.3f));
        masonry.Box(roofing, new(-2.2f, 22, -0.4f), new(2.2f, 23, 0.6f));
    }

    public void Tanker()
    {
        masonry.Girth = 2;
        masonry.Box(dark, new(-1.2f, 0, -4.5f), new(1.2f, 1.1f, 4));
        masonry.Box(yellow, new(-1.3f, 1.1f, -5), new(1.3f, 3.3f, 2));
        masonry.Box(white, new(-1.3f, 0.7f, 2.3f), new(1.3f, 2, 4.5f));
        masonry.Box(glass, new(-1.2f, 2, 2.3f), new(1.2f, 2.9f, 4.3f));
    }

    static Vector2[] Arch(float halfWidth, float height) => [.. Enumerable.Range(0, 11).Select(i =>
    {
        var (sin, cos) = MathF.SinCos(i * MathF.PI / 10);
        // Goes from the right foot over the top to the left foot; the power below 1 makes the arch
        // fuller than an ellipse. The sine of the last angle comes out slightly negative, and its
        // power would be NaN without the Max.
        return new Vector2(cos * halfWidth, float.Lerp(Foot, height, MathF.Pow(MathF.Max(sin, 0), 0.85f)));
    })];

    /// <summary>A long body whose gate lies deep in its mouth.</summary>
    void Shed(Vector2[] outline, Vector2[] mouth, float length, Paint skin, Paint front)
    {
        const float recess = 2;
        // Reversed because this end is seen from behind, while the gate is seen from the front.
        masonry.Face(front, [.. Enumerable.Reverse(At(outline, -length))]);
        masonry.Walls(skin, At(outline, -length), At(outline, 0));
        masonry.Walls(front, At(outline, 0), At(mouth, 0));
        masonry.Walls(roofing, At(mouth, 0), At(mouth, -recess));
        masonry.Face(gate, [.. At(mouth, -recess)]);

        static Vector3[] At(Vector2[] corners, float z) => Array.ConvertAll(corners, corner => new Vector3(corner, z));
    }

    /// <summary>A flat house between two corners, with a row of windows on each floor.</summary>
    void Storeys(int count, Vector2 from, Vector2 to)
    {
        var floor = Foot;
        for (var i = 0; i < count; i++)
        {
            // Tops for two floors: white 1.4, windows 2.9, white 4.9, windows 6.4; the last white
            // strip then ends at 7.6, where the roof lies.
            Add(white, i * 3.5f + 1.4f);
            Add(windows, floor + 1.5f);
        }

        Add(white, floor + 1.2f);
        masonry.Face(roofing, At(floor));

        // Arguments are evaluated from left to right, so the first ring still uses the old floor
        // and the second the new one. Each strip therefore starts where the last one ended.
        void Add(Paint paint, float top) => masonry.Walls(paint, At(floor), At(floor = top));
        // The corner "from" must have the smaller x and z; swapping one of them would reverse the
        // order and turn the walls inside out.
        Vector3[] At(float y) => [new(from.X, y, from.Y), new(from.X, y, to.Y), new(to.X, y, to.Y), new(to.X, y, from.Y)];
    }
}
