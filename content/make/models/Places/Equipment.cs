using static ModelMaker.Paint.Layers;
using static ModelMaker.Places.Site;

namespace ModelMaker.Places;

/// <summary>What the ground crew has left standing in the hall, clear of the largest fighter's wings.</summary>
public static class Equipment
{
    static readonly Finish yellow = Finish.Paint(0.46f, 0.25f, 0.012f), orange = Finish.Paint(0.50f, 0.10f, 0.01f);

    public static Layer[] Paint { get; } =
    [
        On("Chest", All(Rgb(0xc9302a))), On("Chest", (in Spot s, Vector3 colour) => s.Normal.Y < 0.5f && s.Position.Y % 0.22f < 0.05f ? colour * 0.3f : colour),
        On("Crate", All(Rgb(0x6f7a52))), On("Crate", (in Spot s, Vector3 colour) => MathF.Abs(s.Position.Y % 0.9f - 0.6f) < 0.06f ? Rgb(0xd8cf9a) : colour),
        On("Barrel", All(Rgb(0x2d6fb5))), On("Barrel", Ribs(Y, 0.32f, 0.25f)),
        On("Cart", All(Rgb(0xf0ac1c))), On("Cart", Warning(0, 0.55f)), On("Top", All(Rgb(0x4c535b))),
    ];

    public static void AddTo(Part part)
    {
        foreach (var at in (Vector3[])[new(-17.4f, 0, 11.6f), new(-17.4f, 0, 13.6f), new(17.3f, 0, 18.5f)]) AddChest(part, at);
        foreach (var at in (Vector3[])[new(-14.6f, 0, 25.6f), new(-16.7f, 0, 25.4f), new(-15.5f, 0.9f, 25.5f), new(15, 0, 25), new(15.2f, 0.9f, 25.1f), new(-17, 0, 6)])
            part.Add(Shapes.Box("Crate", null, at + Y * 0.45f, new(1.9f, 0.88f, 1.3f), 0.05f));
        foreach (var at in (Vector3[])[new(-15.9f, 0, 22.6f), new(-15.2f, 0, 23), new(-16.2f, 0, 15.5f), new(16.8f, 0, 22), new(16.3f, 0, 22.6f)])
            part.Add(Drum("Barrel", null, at, 0.33f, 0.95f));
        foreach (float x in (float[])[-11.5f, -8.5f, 8.5f, 11.5f])
            part.Add(Shapes.Lathe("Cone", orange, new(x, 0.02f, 24.5f), Y, [(0, 0.28f), (0.05f, 0.19f), (0.75f, 0.03f)], facets: 8));

        foreach (float z in (float[])[-4, -2, -16]) AddChest(part, new(17.3f, 0, z));
        foreach (var at in (Vector3[])[new(13, 0, -29), new(15.1f, 0, -29.2f), new(14, 0.9f, -29.1f), new(-12.5f, 0, -29), new(-17, 0, -11), new(17, 0, 7), new(17, 0.9f, 7.1f)])
            part.Add(Shapes.Box("Crate", null, at + Y * 0.45f, new(1.9f, 0.88f, 1.3f), 0.05f));

        AddTractor(part, new(-11, 0, -22));
        AddStairs(part, new(12.5f, 0, -21));
        AddStairs(part, new(-13.6f, 0, 8.2f));
        AddTractor(part, new(9.5f, 0, 18));
    }

    /// <summary>A chest of tools on wheels.</summary>
    static void AddChest(Part part, Vector3 at)
    {
        part.Add(Block("Chest", at + new Vector3(-0.4f, 0.16f, -0.8f), at + new Vector3(0.4f, 1.25f, 0.8f)));
        part.Add(Block("Top", at + new Vector3(-0.44f, 1.25f, -0.84f), at + new Vector3(0.44f, 1.32f, 0.84f)));
        AddWheels(part, at, 0.32f, 0.65f, 0.09f);
    }

    /// <summary>Steps up to a cockpit.</summary>
    static void AddStairs(Part part, Vector3 at)
    {
        const int steps = 7;
        const float rise = 0.3f, run = 0.3f, half = 0.5f, landing = 1;
        Vector3 Step(float number) => at + new Vector3(0, number * rise, (number - steps) * run);

        for (int i = 1; i <= steps; i++) part.Add(Block("Top", Step(i) - new Vector3(half, 0.05f, 0), Step(i) + new Vector3(half, 0, i == steps ? landing : run)));
        foreach (var side in (Vector3[])[X * -half, X * half])
        {
            Vector3 foot = Step(0.4f) + side, top = Step(steps) + side, end = top + Z * landing;
            foreach (var (from, to) in new[] { (foot, top), (top, end), (foot + Y, top + Y), (top + Y, end + Y), (foot, foot + Y), (foot, end with { Y = foot.Y }) })
                part.Add(Bar(yellow, 0.06f, from, to));
            foreach (var post in (Vector3[])[top, end]) part.Add(Bar(yellow, 0.06f, post with { Y = 0.05f }, post + Y));
        }
    }

    /// <summary>It tows the fighters out.</summary>
    static void AddTractor(Part part, Vector3 at)
    {
        part.Add(Shapes.Box("Cart", null, at + Y * 0.68f, new(1.7f, 0.8f, 3.4f), 0.14f));
        part.Add(Shapes.Box("Top", null, at + new Vector3(0.35f, 1.3f, 0.3f), new(0.6f, 0.6f, 0.2f), 0.06f));
        part.Add(Bar(Finish.Trim, 0.05f, at + new Vector3(0.35f, 1.05f, -0.7f), at + new Vector3(0.35f, 1.5f, -0.45f)));
        AddWheels(part, at, 0.78f, 1.1f, 0.4f);
    }

    static void AddWheels(Part part, Vector3 at, float halfTrack, float halfBase, float radius)
    {
        for (int i = 0; i < 4; i++)
        {
            var hub = at + new Vector3(i % 2 == 0 ? -halfTrack : halfTrack, radius, i < 2 ? -halfBase : halfBase);
            part.Add(Shapes.Lathe("Wheel", Finish.Rubber, hub, X, Shapes.Scaled(radius * 0.35f, radius, (-1, 0), (-1, 1), (1, 1), (1, 0)), facets: 12));
        }
    }
}
