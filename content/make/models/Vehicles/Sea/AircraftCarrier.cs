using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;
using static ModelMaker.Vehicles.NavyPaint;

namespace ModelMaker.Vehicles;

/// <summary>
/// Aircraft carrier, 298 m long; zero point on the water line. Planes start along "TakeOff0" to "TakeOff4"; its batteries
/// stand at "Cannon0" to "Cannon3" and "Missile0", "Missile1".
/// </summary>
public static class AircraftCarrier
{
    const float Deck = 18;

    // The flight deck, wider on the left, where planes land at an angle.
    static readonly (float z, float left, float right)[] outline =
        [(-148, -24, 22), (-132, -32, 26), (-60, -38, 33), (20, -38, 36), (52, -36, 34), (78, -24, 27), (125, -17, 17), (150, -13, 13)];

    public static Model Build()
    {
        var model = NewModel("AircraftCarrier", 6000);
        model.TextureHeight = 2048;
        model.LongestFacet = 30;
        model.ShadeReach = 22;
        var ship = model.Root.Add(new Part("Ship"));
        new Hull("Hull",
            new Slice(-138f, 15f, 13f, 2f, 13f, 2, 3.4f),
            new Slice(-120f, 19f, 13f, -8f, 13f, 2, 3.2f),
            new Slice(0f, 20f, 13f, -9f, 13f, 2, 3.2f),
            new Slice(70f, 18f, 13f, -9f, 13f, 2, 2.2f),
            new Slice(115f, 9f, 14f, -8f, 14f, 2, 1.5f),
            new Slice(142f, 0f, 16f, -2f, 16f, 2, 1.3f))
        { HasChine = true, HasEnds = true }.AddTo(ship);
        AddDeck(ship);

        // The island stands on the right.
        ship.Add(Ship.House("Island", null, 29.5f, 4.6f, -22, 22, Deck, Deck + 9, 0.4f));
        ship.Add(Ship.House("Bridge", null, 29.2f, 5.2f, -4, 20, Deck + 8.9f, Deck + 16, 0.7f, 1.6f));
        ship.Add(Ship.Windows(29.2f, 4.95f, -3, 19.6f, Deck + 12.6f, Deck + 14.2f));
        ship.Add(Ship.House("Tower", null, 29.5f, 3.2f, -2, 10, Deck + 15.9f, Deck + 25, 0.9f, 1.2f));
        ship.Add(Ship.House("Funnel", null, 29.8f, 3.0f, -20, -9, Deck + 8.9f, Deck + 17, 0.6f));
        ship.Add(Ship.House("Smoke", Finish.Shadow, 29.8f, 2.1f, -19, -10, Deck + 16.9f, Deck + 17.8f, 0.2f));
        Ship.AddMast(ship, new(29.5f, Deck + 24.8f, 4), 14, 2.6f);
        ship.Add(Shapes.Lathe("Dome", null, new(29.5f, Deck + 15.8f, 15.5f), Vector3.UnitY, [(0, 1.2f), (1.2f, 2.0f), (2.8f, 1.9f), (3.8f, 1.0f), (4.1f, 0)]));
        foreach (float x in new[] { -7f, 7f })
        {
            var foot = new Vector3(x, Deck, 52);
            ship.Add(Shapes.Box("Deflector", null, new(0, 0.9f, 0), new(9, 0.4f, 3.4f), bend: p => foot + p.Turned(-38, 0)));
        }

        (Vector3 place, float facing)[] guns = [(new(-34, 13.6f, 58), 0), (new(30, 13.6f, 66), 0), (new(-30.5f, 13.6f, -128), 180),
            (new(25, 13.6f, -128), 180)];
        (Vector3 place, float facing)[] launchers = [(new(-38.5f, 14, 30), -90), (new(35.5f, 14, -62), 90)];
        foreach (var (place, _) in guns.Concat(launchers)) ship.Add(Shapes.Box("Sponson", null, place - Vector3.UnitY * 1.2f, new(9, 2.4f, 11), 0.8f));
        for (int i = 0; i < guns.Length; i++) Ship.AddCannon(ship, $"Cannon{i}", guns[i].place, 0.8f, barrels: 2, guns[i].facing);
        for (int i = 0; i < launchers.Length; i++) Ship.AddLauncher(ship, $"Missile{i}", launchers[i].place, 1.1f, launchers[i].facing);

        model.Mount("WaterWave", 0, 0, 132);
        (float z, float height)[] start = [(40, 2.2f), (95, 2.2f), (150, 2.6f), (260, 14), (480, 60)];
        for (int i = 0; i < start.Length; i++) model.Mount($"TakeOff{i}", 7, Deck + start[i].height, start[i].z);

        model.Coats.Add(new("Grey", [.. NavyPaint.Paint, .. DeckPaint(), OnSides("Island", new(0, Deck + 5.2f, 6), 6, Number("71", White))]));
        model.Coats.Add(Wreck);
        return model;
    }

    // The deck, the galleries that slope from its rim to the hull, and the ceiling below.
    static void AddDeck(Part ship)
    {
        float rear = outline[0].z, front = outline[^1].z;
        float[] cuts = [.. outline.Select(o => (o.z - rear) / (front - rear))];
        Vector3 Place(float u, float side)
        {
            float z = Maths.Mix(rear, front, u);
            int i = 0;
            while (i < outline.Length - 2 && z > outline[i + 1].z) i++;
            var (a, b) = (outline[i], outline[i + 1]);
            float t = (z - a.z) / (b.z - a.z);
            return new(Maths.Mix(Maths.Mix(a.left, b.left, t), Maths.Mix(a.right, b.right, t), side), Deck, z);
        }
        static Vector3 Down(Vector3 rim, float v) => v < 0.4f
            ? rim - Vector3.UnitY * (2.2f * v / 0.4f)
            : Vector3.Lerp(rim - Vector3.UnitY * 2.2f, new(rim.X * 0.55f, 11.5f, rim.Z * 0.95f), (v - 0.4f) / 0.6f);

        ship.Add(new Surface("Deck", Place) { SeenFrom = Vector3.UnitY, CutsU = cuts });
        ship.Add(new Surface("Ceiling", (u, v) => Down(Place(u, v), 1)) { Finish = Finish.Dark, SeenFrom = -Vector3.UnitY, CutsU = cuts });
        foreach (int side in new[] { 0, 1 })
        {
            ship.Add(new Surface("Gallery", (u, v) => Down(Place(u, side), v)) { SeenFrom = new(2 * side - 1, -0.8f, 0), CutsU = cuts, EdgesV = [0.4f] });
            ship.Add(new Surface("Gallery", (u, v) => Down(Place(side, u), v)) { SeenFrom = new(0, -0.8f, 2 * side - 1), EdgesV = [0.4f] });
        }
    }

    static Layer[] DeckPaint()
    {
        Vector3 asphalt = Rgb(0x43474a), yellow = Rgb(0xd0a52a);

        // Lines of the landing strip, which points 8 degrees to the left.
        Layer Strip(float from, float to, float x, float width, Vector3 paint, float dash = 0) => (in Spot s, Vector3 colour) =>
        {
            var p = (s.Position - new Vector3(4, 0, -140)).Turned(0, 8);
            bool isGap = dash > 0 && p.Z / dash - MathF.Floor(p.Z / dash) > 0.55f;
            return isGap ? colour : Vector3.Lerp(colour, paint, s.Inside(MathF.Max(MathF.Abs(p.X - x) - width / 2, MathF.Max(from - p.Z, p.Z - to))));
        };
        Layer[] layers =
        [
            All(asphalt), Patches(asphalt * 0.82f, 26, 0.4f, softness: 6),
            Strip(4, 205, -13.5f, 0.9f, White), Strip(4, 205, 13.5f, 0.9f, White), Strip(4, 205, 0, 1.0f, yellow, dash: 14),
            Strip(46, 47, 0, 25, Black), Strip(58, 59, 0, 25, Black), Strip(70, 71, 0, 25, Black),
            Inside(new(6.4f, 0, 42), new(7.6f, 99, 147), White * 0.7f), Inside(new(6.8f, 0, 42), new(7.2f, 99, 147), Black),
            Inside(new(20, 0, -52), new(32, 99, -34), asphalt * 0.6f), Inside(new(21, 0, -51), new(31, 99, -35), asphalt * 1.15f),
            OnTop("Deck", new(0, 0, 128), 16, Number("71", White)),
        ];
        return [.. layers.Select(layer => On("Deck", layer))];
    }
}
