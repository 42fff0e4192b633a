namespace ModelMaker.Vehicles;

/// <summary>The missile truck's chassis with the twin cannon of the flak battery on its bed.</summary>
public static class CannonTruck
{
    public static Model Build()
    {
        var truck = GroundPaint.NewModel("CannonTruck", 4000);
        var body = MissileTruck.AddChassis(truck);
        body.Add(Shapes.Box("Bed", null, new(0, 1.42f, -1.55f), new(2.8f, 0.18f, 6.4f), 0.05f));
        body.AddPair(Shapes.Box("Board", null, new(1.36f, 1.68f, -1.55f), new(0.08f, 0.40f, 6.4f), 0.03f));
        body.Add(Shapes.Box("Ammunition", null, new(0, 1.90f, 0.95f), new(2.2f, 0.80f, 0.9f), 0.08f));
        CannonBattery.AddTurret(truck.Root, new(0, 1.50f, -2.2f));

        truck.Coats.Add(GroundPaint.Woodland);
        return truck;
    }
}
