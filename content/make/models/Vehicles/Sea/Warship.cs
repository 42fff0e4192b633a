using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;
using static ModelMaker.Vehicles.NavyPaint;

namespace ModelMaker.Vehicles;

/// <summary>
/// Destroyer, 154 m long; zero point on the water line. "Cannon0" to "Cannon2" and "Missile0", "Missile1" are the places
/// of its batteries, "WaterWave" that of the bow wave.
/// </summary>
public static class Warship
{
    public static Model Build()
    {
        var model = NewModel("Warship", 5200);
        var ship = model.Root.Add(new Part("Ship"));
        new Hull("Hull",
            //          z    width  top    bottom  waist
            new Slice(-75f, 7.6f, 5.6f, -1.0f, 5.6f, 2, 3.6f),
            new Slice(-60f, 8.6f, 5.6f, -3.8f, 5.6f, 2, 3.2f),
            new Slice(-10f, 9.2f, 6.0f, -5.0f, 6.0f, 2, 3.0f),
            new Slice(30f, 8.5f, 7.0f, -5.0f, 7.0f, 2, 2.2f),
            new Slice(55f, 5.6f, 9.0f, -4.6f, 9.0f, 2, 1.6f),
            new Slice(70f, 2.3f, 10.6f, -2.0f, 10.6f, 2, 1.35f),
            new Slice(79f, 0.0f, 11.6f, 7.5f, 11.6f, 2, 1.3f))
        { HasChine = true, HasEnds = true }.AddTo(ship);

        //                                     x  half   rear front  low    high   slope cut
        ship.Add(Ship.House("Wall", null, 0, 8.2f, -42, 34, 5.5f, 11.5f, 1.0f));
        ship.Add(Ship.House("Bridge", null, 0, 6.8f, 8, 30, 11.4f, 17.0f, 0.9f, 2.2f));
        ship.Add(Ship.Windows(0, 6.2f, 9.5f, 29.6f, 15.0f, 16.3f));
        ship.Add(Ship.House("Tower", null, 0, 4.0f, 8, 17, 16.9f, 26.0f, 1.4f, 1.6f));
        ship.Add(Ship.House("Funnel", null, 0, 3.4f, -16, -5, 11.4f, 19.0f, 0.8f, 1.4f));
        ship.Add(Ship.House("Smoke", Finish.Shadow, 0, 2.3f, -14.8f, -6.2f, 18.9f, 19.9f, 0.2f));
        ship.Add(Ship.House("Hangar", null, 0, 6.6f, -42, -24, 11.4f, 15.5f, 0.7f));
        ship.Add(Shapes.Box("HangarDoor", Finish.Dark, new(0, 8.8f, -41.9f), new(8.5f, 5.4f, 0.5f)));
        ship.AddPair(Shapes.Box("Array", Finish.Dark, new(3.35f, 21.5f, 12.5f), new(0.3f, 3.4f, 3.4f), 0.1f));
        ship.AddPair(Shapes.Lathe("Dome", null, new(4.6f, 15.3f, -27), Vector3.UnitY, [(0, 0.9f), (1.0f, 1.6f), (2.2f, 1.5f), (3.0f, 0.8f), (3.25f, 0)]));
        ship.AddPair(Shapes.Box("Boat", Finish.Paint(0.30f, 0.09f, 0.02f), new(8.0f, 9.2f, -12), new(1.8f, 1.5f, 7), 0.5f));
        Ship.AddMast(ship, new(0, 25.8f, 12.5f), 12, 2.4f);
        for (int row = 0; row < 5; row++) ship.AddPair(Shapes.Box("Cell", Finish.Dark, new(1.6f, 7.75f + row * 0.08f, 36.5f + row * 2.2f),
            new(2.6f, 0.7f, 1.7f), 0.1f));

        Ship.AddCannon(ship, "Cannon0", new(0, 8.9f, 54), 1.15f);
        Ship.AddCannon(ship, "Cannon1", new(0, 15.4f, -29), 0.8f, barrels: 2, facing: 180);
        Ship.AddCannon(ship, "Cannon2", new(0, 16.9f, 23.5f), 0.55f, barrels: 2);
        Ship.AddLauncher(ship, "Missile0", new(0, 11.4f, 2.0f), 1.2f);
        Ship.AddLauncher(ship, "Missile1", new(0, 11.4f, -20), 1.1f, facing: 180);
        model.Mount("WaterWave", 0, 0, 72);

        model.Coats.Add(new("Grey", [.. NavyPaint.Paint, OnSides("Hull", new(0, 5.4f, 60), 3.4f, Number("08", White)),
            OnTop("Hull", new(0, 0, -58), 15, Markings.Ring(White, 0.05f)), OnTop("Hull", new(0, 0, -58), 7, LetterH)]));
        model.Coats.Add(Wreck);
        return model;
    }

    // The letter on the helicopter deck.
    static (Vector3, float) LetterH(Vector2 place, float soft)
    {
        var p = Vector2.Abs(place);
        float distance = MathF.Min(MathF.Max(MathF.Abs(p.X - 0.55f) - 0.12f, p.Y - 0.85f), MathF.Max(p.X - 0.55f, p.Y - 0.11f));
        return (White, Math.Clamp(0.5f - distance / (2 * soft), 0, 1));
    }
}
