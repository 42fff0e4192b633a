using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>
/// Home of a battle flag: a deck that hangs in the air below a ring of lights, 130 m wide. The flag stands at its zero point, so planes can fly
/// through above everything solid. "Lights" takes the colour of the team that owns it.
/// </summary>
public static class FlagBase
{
    const int Arms = 3;
    const int Segments = 24;
    const float RingRadius = 62;
    const float RingHeight = -9;

    public static Model Build()
    {
        var model = new Model("FlagBase")
        {
            Triangles = 3600,
            TextureWidth = 1024,
            TextureHeight = 1024,
            ShadeReach = 12,
            LongestFacet = 16,
            Weathering = new(PanelSize: 5, Grime: 0.25f, Streaks: 0.08f, Seams: 0.9f),
        };
        var frame = model.Root.Add(new Part("Frame"));
        var lights = model.Root.Add(new Part("Lights"));
        var light = Finish.Light(1, 1, 1);

        frame.Add(Shapes.Lathe("Deck", null, new(0, -0.2f, 0), -Vector3.UnitY,
            [(0, 0), (0, 3), (0.8f, 3.2f), (0.8f, 14.5f), (2, 16.5f), (4.5f, 16.5f), (7, 12), (12, 8.5f), (21, 5.5f), (30, 2.6f), (34, 0.5f), (34.4f, 0)], facets: 24));
        lights.Add(Shapes.Lathe("Rim", light, new(0, -3.0f, 0), -Vector3.UnitY, [(0, 0), (0, 16.9f), (1.1f, 16.9f), (1.1f, 0)], facets: 24));
        lights.Add(Shapes.Lathe("Keel", light, new(0, -22.5f, 0), -Vector3.UnitY, [(0, 0), (0, 5.7f), (1.4f, 5.3f), (1.4f, 0)], facets: 24));

        // The ring, with a strip of light along its upper edge that is broken where the segments meet.
        static Vector3 OnRing(float turn, float out_, float up) => new Vector3(0, RingHeight + up, RingRadius + out_).Turned(0, turn * 360);
        static Vector3[] Section(float turn, float outer, float half) =>
            [OnRing(turn, outer, half * 0.4f), OnRing(turn, outer * 0.4f, half), OnRing(turn, -outer, half * 0.5f), OnRing(turn, -outer, -half * 0.5f),
                OnRing(turn, outer * 0.2f, -half), OnRing(turn, outer, -half * 0.4f)];
        for (var i = 0; i < Segments; i++)
        {
            float At(float share) => (i + share) / Segments;
            frame.Add(Shapes.Loft("Segment", null, Section(At(0.02f), 1.7f, 1.6f), Section(At(0.08f), 2.6f, 2.3f), Section(At(0.5f), 2.6f, 2.3f),
                Section(At(0.92f), 2.6f, 2.3f), Section(At(0.98f), 1.7f, 1.6f)));
            Vector3[] Strip(float share) => [OnRing(At(share), 2.2f, 2.6f), OnRing(At(share), -2.6f, 3.3f), OnRing(At(share), -3.2f, 1.2f), OnRing(At(share), 2.8f, 0.9f)];
            lights.Add(Shapes.Loft("Strip", light, Strip(0.10f), Strip(0.5f), Strip(0.90f)));
        }

        // Arms from the keel to lifting fans on the ring.
        for (var arm = 0; arm < Arms; arm++)
        {
            var turn = arm * 360f / Arms + 30;
            Vector3 Out(float radius, float y, float aside = 0) => new Vector3(aside, y, radius).Turned(0, turn);
            Vector3[] Beam(float radius, float y, float half) => [Out(radius, y + half, half * 0.7f), Out(radius, y - half, half * 0.5f), Out(radius, y - half, -half * 0.5f), Out(radius, y + half, -half * 0.7f)];
            frame.Add(Shapes.Loft("Arm", null, Beam(7, -12, 2.6f), Beam(30, -13.5f, 1.8f), Beam(56, RingHeight, 1.5f)));
            frame.Add(Shapes.Lathe("Fan", null, Out(RingRadius, RingHeight + 5), -Vector3.UnitY,
                [(1.2f, 6.4f), (0, 7.4f), (0.6f, 8.6f), (4, 9.2f), (10, 7.8f), (11.5f, 7.2f), (11.5f, 6.4f), (6, 6.6f), (1.2f, 6.4f)], facets: 24));
            frame.Add(Shapes.Lathe("Rotor", Finish.Dark, Out(RingRadius, RingHeight + 2.5f), -Vector3.UnitY, [(0, 0), (0, 6.7f), (1, 6.7f), (1, 0)]));
            frame.Add(Shapes.Ball("Hub", Finish.Steel, Out(RingRadius, RingHeight + 2.7f), new(1.7f, 1.3f, 1.7f)));
            lights.Add(Shapes.Lathe("Jet", light, Out(RingRadius, RingHeight - 4.5f), -Vector3.UnitY, [(0, 0), (0, 5.6f), (1, 5.2f), (1, 0)]));
        }

        model.Coats.Add(new("Grey", All(Rgb(0x6d757c)), On("Segment", All(Rgb(0x8b9399))), On("Arm", All(Rgb(0x4c545b))),
            On("Fan", (in Spot s, Vector3 colour) => s.Position.Y is > RingHeight - 2.5f and < RingHeight + 1.5f ? Rgb(0xd8dcdf) : Rgb(0x59626a)),
            On("Deck", (in Spot s, Vector3 colour) => new Vector2(s.Position.X, s.Position.Z).Length() is > 11 and < 13 && s.Normal.Y > 0.7f ? Rgb(0xe0a32a) : colour)));
        return model;
    }
}
