using ModelMaker.Places;
using ModelMaker.Vehicles;

// ModelMaker [name …]: makes all models of content/package, or only the named ones, and prints what they cost.
var wanted = args.ToHashSet(StringComparer.OrdinalIgnoreCase);

Func<bool, Model>[] fighters = [Cinder.Build, Monolith.Build, Glaive.Build, Scythe.Build, Boulder.Build, Umbra.Build];
Func<Model>[] others =
[
    Missiles.Short, Missiles.Long, Missiles.Ramjet, Missiles.Ground, Airliner.Build, AirlinerWreck.Build, DroneCarrier.Build, DroneCarrierWreck.Build,
    Drone.Build, Tank.Build, MissileTruck.Build, CannonTruck.Build, CannonBattery.Build, MissileBattery.Build, Tower.Build, Radar.Build, Chimney.Build,
    Warship.Build, AircraftCarrier.Build, Ring.Build, Flag.Build, FlagBase.Build, FlagBeacon.Build, Hall.Build, Apron.Build,
    SpaceElevator.Build, Harbour.Build,
    () => FighterCockpit.Build(new Lettering(Path.Combine(Package(), "font", "RobotoCondensed-Bold.ttf"))),
];

foreach (var build in fighters.Concat(others.Select(build => (Func<bool, Model>)(_ => build()))))
{
    var model = build(false);
    if (wanted.Count > 0 && !wanted.Contains(model.Name)) continue;

    var workshop = new Workshop(model, Package(), fighters.Contains(build) ? "plane_material/sd" : "coat");
    workshop.Make();
    if (!fighters.Contains(build)) continue;
    workshop.MakeFar(build(true));
    workshop.MakeStatusPicture();
}

static string Package()
{
    for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        if (Path.Combine(folder.FullName, "content", "package") is var package && Directory.Exists(package))
            return package;

    throw new DirectoryNotFoundException("content/package is neither beside the program nor above it");
}
