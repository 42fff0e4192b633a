namespace ModelMaker.Places;

/// <summary>The interior that all fighters share. It is wider than a real one, so that it frames a 16:9 picture.</summary>
public static class FighterCockpit
{
    public const float ConsoleMiddle = 0.44f, ConsoleRow = 0.14f;
    const float Side = InstrumentPanel.HalfWidth, SillHeight = -0.34f, ConsoleHeight = -0.54f, FloorHeight = -0.95f, Front = 0.74f, Rear = -0.55f;

    /// <summary>The pilot's eye, as "CameraPosInEngineRoom" in planePilotCfg has it. The places below are measured from it.</summary>
    public static readonly Vector3 Eye = new(0, 0.37f, -0.35f);

    static readonly Finish black = Finish.Paint(0.012f, 0.013f, 0.015f), suit = Finish.Paint(0.045f, 0.055f, 0.025f);

    public static Model Build(Lettering lettering)
    {
        var model = new Model("EngineRoom_Fighter")
        {
            Triangles = 13000,
            TextureWidth = 2048,
            TextureHeight = 1024,
            ShadeReach = 0.16f,
            LongestFacet = 0.12f,
            Weathering = new(PanelSize: 0.2f, Grime: 0.7f, Streaks: 0.07f, Seams: 0),
        };
        var body = model.Root.Add(new Part("Body"));
        InstrumentPanel.AddTo(model, body);
        AddGlareShield(body);
        AddHudFrame(body);
        AddCanopyFrame(body);
        AddTub(body);
        AddControls(body);
        model.Coats.Add(new CockpitPaint(lettering).Coat);
        return model;
    }

    /// <summary>Which switch panel of a console lies at a model z, and the distance from its middle.</summary>
    public static (int Row, float Along) ConsoleRowAt(float z)
    {
        int row = (int)MathF.Round((z - Eye.Z) / ConsoleRow);
        return (row, z - Eye.Z - row * ConsoleRow);
    }

    static Vector3 At(float x, float y, float z) => Eye + new Vector3(x, y, z);

    /// <summary>A hood over the panel: from its underside round a padded lip to the foot of the windscreen.</summary>
    static void AddGlareShield(Part body)
    {
        Vector3[] profile = [new(0, -0.004f, 0.01f), new(0, -0.002f, -0.05f), new(0, 0.004f, -0.062f), new(0, 0.014f, -0.062f), new(0, 0.021f, -0.048f), new(0, 0.012f, 0.12f), new(0, -0.08f, 0.5f)];
        body.Add(new Surface("Shield", (u, v) =>
        {
            float x = (2 * u - 1) * (Side + 0.01f);
            var (i, t) = Shapes.Cell(v, profile.Length - 1);
            var step = Vector3.Lerp(profile[i], profile[i + 1], t);
            return InstrumentPanel.At(new(x * (1 - 0.5f * MathF.Max(step.Z, 0)), InstrumentPanel.TopAt(x))) + step;
        })
        { SeenFrom = Vector3.UnitY, CutsU = Shapes.Steps(28), CutsV = Shapes.Steps(profile.Length - 1), Sharpness = 0.5f });
    }

    /// <summary>The projector and the posts that hold the HUD's glass. The template EngineRoomHud draws the glass.</summary>
    static void AddHudFrame(Part body)
    {
        body.Add(Shapes.Box("Projector", black, At(0, -0.158f, 0.76f), new(0.27f, 0.03f, 0.16f), bevel: 0.012f));
        body.Add(Shapes.Ball("Lens", new Finish(new(0.004f, 0.03f, 0.02f), Shine: 1), At(0, -0.144f, 0.75f), new(0.07f, 0.005f, 0.05f)));
        Vector3[] Section(float x, float y, float depth) => Shapes.Level(Eye.X + x, Eye.Y + y, Eye.Z + 0.64f + depth, 0.0032f, depth);
        body.AddPair(Shapes.Loft("Post", black, Section(0.135f, -0.16f, 0.04f), Section(0.18f, -0.105f, 0.016f), Section(0.18f, 0.02f, 0.006f)));
    }

    static void AddCanopyFrame(Part body)
    {
        body.Add(Bar("Frame", new(0.012f, 0.019f), 40, u =>
        {
            var (sin, cos) = MathF.SinCos(u * Maths.Pi);
            return At(-Side * Maths.Power(cos, 0.8f), SillHeight + 0.655f * Maths.Power(sin, 0.8f), 0.66f - 0.14f * sin);
        }, Vector3.UnitZ));
        body.AddPair(Bar("Sill", new(0.04f, 0.024f), 1, u => At(Side, SillHeight, Maths.Mix(Rear, Front + 0.1f, u)), Vector3.UnitY));
        body.AddPair(Shapes.Box("Latch", Finish.Paint(0.42f, 0.25f, 0.01f), At(Side - 0.03f, SillHeight + 0.028f, 0.3f), new(0.02f, 0.014f, 0.1f), bevel: 0.004f));
    }

    /// <summary>A painted bar with bevelled edges along a path.</summary>
    /// <param name="half">Half its size across the path, and along <paramref name="side"/>.</param>
    static Surface Bar(string name, Vector2 half, int pieces, Func<float, Vector3> path, Vector3 side) => new(name, (u, v) =>
    {
        var across = Vector3.Cross(path(MathF.Min(u + 0.01f, 1)) - path(MathF.Max(u - 0.01f, 0)), side).Unit();
        var ring = Shapes.Frame(path(u), across * half.X, side * half.Y, cut: 0.005f);
        var (i, t) = Shapes.Cell(v, ring.Length);
        return Vector3.Lerp(ring[(i + 1) % ring.Length], ring[(i + 2) % ring.Length], t);
    })
    { EdgesV = Shapes.Steps(8), CutsU = Shapes.Steps(pieces), Sharpness = 0.6f };

    static void AddTub(Part body)
    {
        const float inner = ConsoleMiddle - 0.14f;
        body.AddPair(Site.Sheet("Wall", At(Side, ConsoleHeight, Rear), At(Side, SillHeight, Front), -Vector3.UnitX, sharpness: 0.3f));
        body.AddPair(Site.Sheet("Well", At(inner, FloorHeight, Rear), At(inner, ConsoleHeight, Front), -Vector3.UnitX, finish: Finish.Trim));
        body.Add(Site.Sheet("Floor", At(-inner, FloorHeight, Rear), At(inner, FloorHeight, Front), Vector3.UnitY, finish: black));
        body.Add(Site.Sheet("Firewall", At(-Side, FloorHeight, Front), At(Side, SillHeight, Front), -Vector3.UnitZ, finish: black));
        body.Add(Site.Sheet("Bulkhead", At(-Side, FloorHeight, Rear), At(Side, SillHeight, Rear), Vector3.UnitZ, finish: Finish.Trim));
        foreach (int side in (int[])[-1, 1])
            body.Add(Site.Sheet("Console", At(side * inner, ConsoleHeight, Rear), At(side * Side, ConsoleHeight, Front), Vector3.UnitY, sharpness: 0.6f));

        for (int row = -1; row <= 4; row++)
            for (int column = -1; column <= 1; column++)
            {
                var foot = At(ConsoleMiddle + column * 0.065f, ConsoleHeight, row * ConsoleRow - 0.015f);
                body.AddPair((row + column) % 2 == 0
                    ? Shapes.Lathe("Knob", Finish.Grey, foot, Vector3.UnitY, [(0, 0.015f), (0.018f, 0.012f), (0.019f, 0)], facets: 8)
                    : Shapes.Lathe("Switch", Finish.Steel, foot, new(0, 1, 0.4f), [(0, 0.008f), (0.004f, 0.003f), (0.028f, 0.004f), (0.029f, 0)], facets: 5));
            }
    }

    /// <summary>Stick, throttle, seat and the pilot's legs: seen only when the pilot looks down.</summary>
    static void AddControls(Part body)
    {
        body.Add(Shapes.Tube("Stick", Finish.Trim, 0.014f, At(0, FloorHeight, 0.42f), At(0, -0.62f, 0.44f)));
        body.Add(Shapes.Ball("Grip", Finish.Rubber, At(0, -0.57f, 0.45f), new(0.026f, 0.075f, 0.032f)));
        body.Add(Shapes.Ball("Trigger", Finish.Paint(0.4f, 0.01f, 0.01f), At(-0.008f, -0.51f, 0.432f), new(0.008f)));
        body.Add(Shapes.Box("Throttle", Finish.Rubber, At(-0.335f, ConsoleHeight + 0.045f, 0.3f), new(0.075f, 0.09f, 0.06f), bevel: 0.014f));
        body.Add(Shapes.Box("Seat", Finish.Trim, At(0, -0.86f, -0.05f), new(0.5f, 0.14f, 0.6f), bevel: 0.04f));
        body.AddPair(Shapes.Tube("Leg", suit, 0.078f, At(0.1f, -0.76f, -0.1f), At(0.17f, -0.68f, 0.4f), At(0.18f, -0.7f, 0.5f), At(0.17f, -0.88f, 0.73f)));
    }
}
