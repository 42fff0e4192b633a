namespace ModelMaker.Parts;

/// <summary>A section of a wing.</summary>
/// <param name="Out">Distance from the root along the wing.</param>
/// <param name="Front">Place of the leading edge, nose forward.</param>
/// <param name="Chord">Length from the leading to the trailing edge.</param>
/// <param name="Thick">Thickness as a share of the chord.</param>
/// <param name="Rise">How far the section lies above the straight line of the wing.</param>
public readonly record struct Rib(float Out, float Front, float Chord, float Thick = 0.045f, float Rise = 0);

/// <summary>A moving part at the trailing edge, from one distance out to another.</summary>
/// <param name="Name">Node name behind the plane's; the game knows Wing…, WingQ, TailH, TailV.</param>
/// <param name="Share">Its depth as a share of the chord.</param>
public readonly record struct Flap(string Name, float From, float To, float Share);

/// <summary>A wing, tail, fin or pylon through ribs with straight edges between them.</summary>
public sealed class Wing
{
    const float Root = 0.03f, Tip = 0.97f;
    readonly Rib[] ribs;
    readonly Vector3 root, across, up;
    readonly float length;

    /// <param name="root">Zero point of the ribs; for a pair the one on the right.</param>
    /// <param name="tilt">0 lies flat and points right, 90 stands up, −90 hangs down; degrees.</param>
    public Wing(string name, Vector3 root, float tilt, params Rib[] ribs)
    {
        var (sin, cos) = MathF.SinCos(tilt * Maths.Pi / 180);
        Name = name;
        this.root = root;
        this.ribs = ribs;
        (across, up) = (new(cos, sin, 0), new(-sin, cos, 0));
        length = ribs[^1].Out - ribs[0].Out;
    }

    public string Name { get; }

    /// <summary>A thick nose like that of slow planes; otherwise the leading edge is sharp.</summary>
    public bool HasRoundNose { get; init; }

    /// <summary>Share of the thickness that lies above the chord line.</summary>
    public float Above { get; init; } = 0.55f;

    public Flap[] Flaps { get; init; } = [];

    /// <summary>The whole wing turns: node name behind the plane's.</summary>
    public string? Moves { get; init; }

    /// <summary>Place of the turning axis as a share of the root chord.</summary>
    public float Pivot { get; init; } = 0.55f;

    /// <summary>Left and right wear paint of their own, for numbers that must not read backwards.</summary>
    public bool HasOwnPaint { get; init; }

    public Finish? Finish { get; init; }

    public float Sharpness { get; init; } = 1;

    /// <summary>The point at a distance out, a share of the chord and a height as a share of the thickness there.</summary>
    public Vector3 At(float distance, float chord, float height = 0)
    {
        int i = 0;
        while (i < ribs.Length - 2 && distance > ribs[i + 1].Out) i++;
        Rib a = ribs[i], b = ribs[i + 1];
        float t = (distance - a.Out) / (b.Out - a.Out), depth = Maths.Mix(a.Chord, b.Chord, t);
        return root + across * distance
            + Vector3.UnitZ * (Maths.Mix(a.Front, b.Front, t) - chord * depth)
            + up * (Maths.Mix(a.Rise, b.Rise, t) + height * depth * Maths.Mix(a.Thick, b.Thick, t));
    }

    /// <summary>Adds the wing on the right and its mirror image on the left.</summary>
    public void AddPairTo(Aircraft plane)
    {
        var right = BuildSkin();
        var left = HasOwnPaint ? right.Mirrored() : right;
        Add(plane, right, isLeft: false, isMirrored: false, suffix: "R");
        Add(plane, left, isLeft: true, isMirrored: !HasOwnPaint, suffix: "L");
    }

    /// <summary>Adds a single wing, such as a fin on the centre line.</summary>
    public void AddTo(Aircraft plane) => Add(plane, BuildSkin(), isLeft: false, isMirrored: false, suffix: "");

    /// <summary>Places for players' badges on the upper side of both wings: "decal_1" on the left, "decal_2" on the right.</summary>
    /// <param name="size">Edge of the badge in metres.</param>
    public void AddBadgesTo(Aircraft plane, float distance, float chord, float size)
    {
        if (plane.IsFar) return;

        float depth = Vector3.Distance(At(distance, 0), At(distance, 1));
        foreach (bool isLeft in new[] { true, false })
            plane.Skin.Add(new Part(isLeft ? "decal_1" : "decal_2")).Add(new Surface("Badge", (u, v) =>
            {
                // Upright for somebody who looks from behind.
                float x = distance + (isLeft ? 0.5f - u : u - 0.5f) * size, share = chord + (v - 0.5f) * size / depth;
                var place = At(x, share, Profile(share) * Above) + up * 0.008f;
                return isLeft ? place.MirrorX() : place;
            })
            { Finish = Finish.Badge, SeenFrom = Vector3.UnitY });
    }

    void Add(Aircraft plane, Surface skin, bool isLeft, bool isMirrored, string suffix)
    {
        // The root only shows on what turns or hangs free.
        float done = Moves != null || across.Y < -0.5f ? 0 : Root;
        if (plane.IsFar)
        {
            plane.Body.Add(skin, new(Root, 0, 1, 1), isMirrored);
            return;
        }
        if (Moves != null)
        {
            var pivot = At(ribs[0].Out, Pivot);
            plane.Skin.Add(new Part($"{plane.Name}_{Moves}{suffix}", isLeft ? pivot.MirrorX() : pivot)).Add(skin, Area.All, isMirrored);
            return;
        }

        foreach (var flap in Flaps.OrderBy(f => f.From))
        {
            float from = U(flap.From), to = U(flap.To), hinge = V(1 - flap.Share);
            plane.Body.Add(skin, new(done, 0, from, 1), isMirrored);
            plane.Body.Add(skin, new(from, hinge, to, 1 - hinge), isMirrored);
            done = to;

            var part = plane.Skin.Add(Hinge($"{plane.Name}_{flap.Name}{suffix}", flap, isLeft));
            part.Add(skin, new(from, 0, to, hinge), isMirrored);
            part.Add(skin, new(from, 1 - hinge, to, 1), isMirrored);
            AddWalls(plane.Body, part, flap, isLeft);
        }
        plane.Body.Add(skin, new(done, 0, 1, 1), isMirrored);
    }

    // v runs from the trailing edge over the upper side to the nose and back below.
    Surface BuildSkin()
    {
        var cutsV = Flaps.Select(f => V(1 - f.Share)).Distinct().SelectMany(v => new[] { v, 1 - v }).ToList();
        var cutsU = ribs[1..^1].Select(r => U(r.Out)).Concat(Flaps.SelectMany(f => new[] { U(f.From), U(f.To) })).Distinct();
        var skin = new Surface(Name, (u, v) =>
        {
            // Both ends close towards the chord line; the tip bulges a little.
            float distance = ribs[0].Out + length * Math.Clamp((u - Root) / (Tip - Root), 0, 1), chord = Chord(v);
            float open = Math.Clamp(MathF.Min(u / Root, (1 - u) / (1 - Tip)), 0, 1);
            float bulge = u < Tip ? 0 : 0.15f * ribs[^1].Chord * ribs[^1].Thick * MathF.Sqrt(1 - open * open);
            return At(distance, chord, Profile(chord) * (v < 0.5f ? Above : Above - 1) * open) + across * bulge;
        })
        {
            Finish = Finish,
            Sharpness = Sharpness,
            EdgesU = [Root, Tip],
            CutsU = [.. cutsU],
            EdgesV = HasRoundNose ? [] : [0.5f],
            CutsV = [.. cutsV, 0.25f, 0.5f, 0.75f],
        };
        foreach (var f in Flaps)
        {
            skin.Joints.Add(new(U(f.From), 0, U(f.To), V(1 - f.Share)));
            skin.Joints.Add(new(U(f.From), 1 - V(1 - f.Share), U(f.To), 1));
        }
        return skin;
    }

    // The faces that show when a flap is turned: a hollow in the wing, a rounded nose on the flap, and the ends of both.
    void AddWalls(Part wing, Part part, Flap flap, bool isLeft)
    {
        float hinge = 1 - flap.Share;
        Vector3 Side(Vector3 p) => isLeft ? p.MirrorX() : p;
        Vector3 Wall(float distance, float chord, float height) => Side(At(distance, chord, Profile(chord) * Maths.Mix(Above - 1, Above, height)));
        Surface Front(float bulge, Vector3 seenFrom, Finish finish) => new("Hinge", (u, v) =>
            Wall(Maths.Mix(flap.From, flap.To, u), hinge, v) + Vector3.UnitZ * bulge * 4 * v * (1 - v))
        { Finish = finish, SeenFrom = seenFrom, CutsV = [0.5f] };
        Surface End(float distance, float outwards) => new("End", (u, v) => Wall(distance, Maths.Mix(hinge, 1, u), v))
        { Finish = Finish.Trim, SeenFrom = Side(across * outwards) };

        wing.Add(Front(0.035f, -Vector3.UnitZ, Finish.Dark));
        wing.Add(End(flap.From, 1));
        wing.Add(End(flap.To, -1));
        part.Add(Front(0.030f, Vector3.UnitZ, Finish.Trim));
        part.Add(End(flap.From, -1));
        part.Add(End(flap.To, 1));
    }

    Part Hinge(string name, Flap flap, bool isLeft)
    {
        float share = 1 - flap.Share, height = Profile(share) * (Above - 0.5f);
        Vector3 from = At(flap.From, share, height), to = At(flap.To, share, height);
        return isLeft ? Part.OnHinge(name, from.MirrorX(), to.MirrorX(), IsUpright) : Part.OnHinge(name, from, to, IsUpright);
    }

    bool IsUpright => MathF.Abs(across.Y) > 0.7f;

    float U(float distance) => Maths.Mix(Root, Tip, (distance - ribs[0].Out) / length);

    float V(float chord) => (1 - (HasRoundNose ? MathF.Sqrt(chord) : chord)) / 2;

    float Chord(float v)
    {
        float x = MathF.Abs(1 - 2 * v);
        return HasRoundNose ? x * x : x;
    }

    // Height of the section at a share of the chord; the greatest is 1.
    float Profile(float chord) => HasRoundNose
        ? 2.55f * MathF.Sqrt(chord) * (1 - chord) * (1 - 0.2f * chord)
        : MathF.Pow(MathF.Max(0, 4 * MathF.Pow(chord, 0.8f) * (1 - MathF.Pow(chord, 0.8f))), 0.9f);
}
