using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>What the mother ship launches: a small flying wing without a pilot.</summary>
public static class Drone
{
    public static Model Build()
    {
        var plane = new Aircraft("Drone", isFar: false) { Triangles = 1700, TextureWidth = 1024, TextureHeight = 1024, ShadeReach = 2.5f };
        new Hull("Body",
            new Slice(-3.6f, 0.60f, 0.20f, -0.10f, 0.02f, 1.4f, 1.3f),
            new Slice(-1.5f, 1.60f, 0.62f, -0.34f, 0.02f, 0.9f, 1.0f),
            new Slice(1.0f, 1.55f, 0.74f, -0.42f, 0.02f, 0.9f, 1.0f),
            new Slice(3.4f, 0.70f, 0.38f, -0.26f, 0.02f, 1.1f, 1.1f),
            new Slice(4.8f, 0.00f, 0.02f, 0.02f, 0.02f))
        { HasChine = true }.AddTo(plane.Body);
        var scoop = new Hull("Scoop",
            new Slice(-2.6f, 0.30f, 0.42f, 0.05f, 0.20f, 2.4f, 3),
            new Slice(0.2f, 0.52f, 0.86f, 0.10f, 0.40f, 2.2f, 3),
            new Slice(1.9f, 0.46f, 0.84f, 0.30f, 0.48f, 2.2f, 3))
        { Rake = (-0.7f, 0), RakeLength = 0.8f };
        scoop.AddTo(plane.Body);
        Engine.AddIntake(plane, scoop, 1.9f, depth: 1);
        Engine.AddFlatNozzle(plane, "EM", new(0, 0.07f, -4.35f), new(0.50f, 0.10f), length: 0.9f);
        new Wing("Wing", new(0.7f, 0.02f, 0), 1, new Rib(0, 2.2f, 5.0f, 0.05f), new Rib(1.5f, 0.2f, 2.3f, 0.07f),
            new Rib(5.6f, -2.6f, 1.5f, 0.06f))
        { Flaps = [new("Wing", 1.8f, 5.0f, 0.28f)] }.AddPairTo(plane);
        plane.Body.Add(Shapes.Ball("Eye", Finish.Light(1, 0.12f, 0.05f), new(0, -0.16f, 3.65f), new(0.16f, 0.10f, 0.20f)));
        Fittings.AddLights(plane, new(6.3f, 0.12f, -3.2f));
        Fittings.AddPylon(plane, 0, new(2.4f, 0.0f, -0.9f), 0.18f, 1.5f, 0.10f);
        Fittings.AddLeg(plane, new(0, -0.25f, 2.9f), new(0, -1.25f, 2.8f), 0.22f, 0.13f);
        Fittings.AddLeg(plane, new(0.9f, -0.2f, -0.8f), new(1.2f, -1.2f, -0.8f), 0.27f, 0.16f);
        plane.AddMounts(tip: new(6.3f, 0.12f, -4.1f), flow: new(2.2f, 0.2f, -0.4f), tail: new(0, 0.1f, -4.2f), gun: new(0.6f, -0.1f, 3.4f));
        plane.Coats.Add(new("Ash", All(Rgb(0x565d64)), Belly(Rgb(0x6b737a)), LeadingEdge(0.07f, Rgb(0x2a2e33)), On("Wing", Across(4.6f, 4.9f, Rgb(0xa02b20)))));
        return plane;
    }
}
