using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>What is left of the airliner: burnt, without its tail and half of the left wing.</summary>
public static class AirlinerWreck
{
    const float Break = -8.5f; // where the fuselage ends

    public static Model Build()
    {
        var plane = new Aircraft("AirlinerWreck", isFar: false)
        {
            Triangles = 2200,
            TextureWidth = 1024,
            TextureHeight = 1024,
            LongestFacet = 7,
            ShadeReach = 8,
            Weathering = new(PanelSize: 2.6f, Grime: 1, Streaks: 0.3f),
        };
        new Hull("Body", [.. Airliner.Fuselage.Where(slice => slice.Z > Break).Prepend(new(Break, 1.9f, 1.7f, -1.9f, 0.05f, 1.4f, 1.7f))]) { HasEnds = true }
            .AddTo(plane.Body);
        plane.Body.Add(Shapes.Lathe("Inside", Finish.Shadow, new(0, 0.05f, Break), -Vector3.UnitZ, [(-0.1f, 0), (0.05f, 1.55f)]));

        Rib[] ribs = [new(0.0f, 5.2f, 9.0f, 0.13f), new(6.2f, 1.5f, 5.2f, 0.11f), new(9.5f, -0.5f, 4.2f, 0.11f), new(18.0f, -5.6f, 1.8f, 0.10f)];
        new Wing("Wing", Airliner.WingRoot, 5, ribs[..3]) { HasRoundNose = true, Above = 0.62f }.AddPairTo(plane);
        new Wing("Wing", Airliner.WingRoot, 5, ribs[2..]) { HasRoundNose = true, Above = 0.62f }.AddTo(plane);

        Vector3 soot = Rgb(0x12100f), ash = Rgb(0x4a4642), rust = Rgb(0x5a3a26);
        plane.Coats.Add(new("Burnt", All(Rgb(0x8f9190)), Patches(ash, 4, 0.7f, 0.3f), Patches(rust, 2.4f, 0.35f, 0.2f, seed: 5), Patches(soot, 5, 0.62f, 0.4f, seed: 3),
            On("Body", Windows(Break, 15.5f, 0.62f, new(0.26f, 0.40f), 0.56f, soot)), On("Body", Along(Break, Break + 2.5f, soot))));
        return plane;
    }
}
