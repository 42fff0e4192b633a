using static SpriteMaker.Shapes;

namespace SpriteMaker;

/// <summary>Markers, arrows and icons of the battle. All have a dark rim, because they lie over the landscape. Shapes are drawn round the origin.</summary>
static class BattlePictures
{
    const float Halo = 2.6f;

    static readonly Color mate = new(0.4f, 0.82f, 1);
    static readonly Color enemy = new(1, 0.36f, 0.3f);

    // Icons, each within 15 units of the origin.
    static readonly Shape jet = Mirrored(0, new(0, 15), new(2.5f, 8), new(3, 3), new(14, -5), new(14, -8), new(3, -5), new(2.5f, -10), new(6, -13), new(6, -15), new(0, -13));
    static readonly Shape dart = Mirrored(0, new(0, 15), new(12, -13), new(0, -6));
    static readonly Shape boss = Mirrored(0, new(0, 15), new(5, 2), new(14, 9), new(14, -9), new(5, -7), new(0, -15));
    static readonly Shape airliner = Line(new(0, 12), new(0, -12), 5).Or(Mirrored(0, new(0, 6), new(15, -2), new(15, -5), new(0, -1))).Or(Line(new(-5, -13), new(5, -13), 3));
    static readonly Shape carrier = Mirrored(0, new(0, 11), new(15, -1), new(15, -8), new(8, -4), new(4, -10), new(0, -6));
    static readonly Shape house = Mirrored(0, new(0, 13), new(13, 2), new(10, 2), new(10, -11), new(3, -11), new(3, -3), new(0, -3));
    static readonly Shape gun = Box(new(-11, -12), new(11, -7), 1).Or(Circle(new(-2, -4), 6.5f)).Or(Line(new(-2, -3), new(10, 11), 3.5f));
    static readonly Shape launcher = Box(new(-11, -12), new(11, -7), 1).Or(Line(new(-9, -2), new(2, 11), 4)).Or(Line(new(-1, -5), new(10, 8), 4));
    static readonly Shape elevator = Mirrored(0, new(1.5f, 15), new(2.5f, -7), new(11, -14)).Or(Line(new(-6, 5), new(6, 5), 4));
    static readonly Shape ship = Polygon(new(-15, -2), new(15, -2), new(10, -10), new(-12, -10)).Or(Box(new(-7, -3), new(5, 4))).Or(Line(new(-2, 3), new(-2, 11), 2.5f));
    static readonly Shape truck = Box(new(-13, -7), new(13, -1), 1).Or(Box(new(7, -3), new(13, 4), 1)).Or(Circle(new(-7, -9), 3.5f)).Or(Circle(new(8, -9), 3.5f));
    static readonly Shape missileTruck = truck.Or(Line(new(-10, 2), new(3, 10), 5));
    static readonly Shape gunTruck = truck.Or(Circle(new(-5, 1), 4)).Or(Line(new(-5, 1), new(3, 12), 2.5f));
    static readonly Shape tank = Line(new(-9, -6), new(9, -6), 9).Or(Box(new(-7, -1), new(5, 6), 2)).Or(Line(new(3, 3), new(14, 4), 2.5f));
    static readonly Shape pair = jet.Scaled(0.62f).Moved(new(-6, 5)).Or(jet.Scaled(0.62f).Moved(new(6, -5)));
    static readonly Shape flag = Line(new(-7, -12), new(-7, 12), 3).Or(Polygon(new(-7, 13), new(12, 6), new(-7, -1)));
    static readonly Shape socket = Line(new(-12, -12), new(8, -12), 4);
    static readonly Shape flagAtBase = flag.Or(socket);
    static readonly Shape flagInField = flag.Scaled(0.66f).Or(Circle(default, 15).Rim(2.2f));
    static readonly Shape cross = Box(default, new(13, 4.5f)).Or(Box(default, new(4.5f, 13))).Or(Box(new(-4), new(4))).Quartered();
    static readonly Shape wifi = Circle(new(0, -10), 22).Rim(4).Or(Circle(new(0, -10), 14).Rim(4)).Or(Circle(new(0, -10), 6)).And(Polygon(new(0, -12), new(22, 14), new(-22, 14)));

    static readonly Shape pointer = Mirrored(0, new(0, 20), new(19, -17), new(0, -8));
    static readonly Shape rocket = Mirrored(0, new(0, 22), new(4.5f, 15), new(4.5f, -9), new(11, -17), new(11, -21), new(0, -18));

    public static Picture[] All =>
    [
        // markers: planes, the boss, ground units, buildings, the carrier, and those of campaigns
        Make("Mark_1", 72, Corners(30, 15, 4)),
        Make("Mark_2", 88, Corners(36, 15, 4).Or(Corners(28, 9, 3))),
        Make("Mark_3", 56, Hexagon(23).Rim(3.5f)),
        Make("Mark_4", 72, Circle(default, 31).Rim(3.5f).Without(Box(new(-40, -9), new(40, 9))).Without(Box(new(-9, -40), new(9, 40)))),
        Make("Mark_5", 112, Hexagon(51).Rim(4).Without(Box(new(-14, -60), new(14, 60)))),
        Make("Mark_20231206test1", 56, Corners(22, 11, 3.5f)),
        Make("Mark_20231206test2", 80, Diamond(35).Rim(3.5f)),
        Make("Lock_on_1", 104, Diamond(47).Rim(3.5f).Or(Corners(36, 14, 3.5f))),
        Make("HitCross", 96, Line(new(19), new(39), 6.5f).Quartered()),

        // arrows
        Make("Radar_Enemy", 48, pointer) with { Color = enemy },
        Make("Radar_Teammate", 48, pointer.Scaled(0.72f).Rim(4)) with { Color = mate },
        Make("Radar_Enemy_2", 44, Circle(default, 19)) with { Color = new(0.8f, 0.2f, 0.16f) },
        Make("Radar_Teammate_2", 44, Circle(default, 19)) with { Color = new(0.12f, 0.48f, 0.75f) },
        Make("Rocket", 52, rocket),
        new("HitArc", new(240, 72), HitArc().Moved(new(120, 36)), Halo: Halo),

        .. Icons(0.9f,
            ("Icon_Boss_Plane", boss), ("Icon_Base", house), ("Icon_Anti-aircraft_gun", gun), ("Icon_Air_defense_missile", launcher),
            ("Icon_Flag", flag), ("Icon_Base_Flag", flagAtBase), ("Icon_Area_Flag", flagInField),
            ("Icon_targetRectVehicle", missileTruck), ("Icon_targetRectCannonVehicle", gunTruck), ("Icon_targetRectTank", tank), ("Icon_PilotHurt", cross)),
        .. Icons(1.1f,
            ("Icon_radar_Airbus", airliner), ("Icon_radar_SpaceElevator", elevator), ("Icon_radar_MotherShip", carrier), ("Icon_radar_Reinforcement", pair),
            ("Icon_radar_MissileVehicle", missileTruck), ("Icon_radar_CannonVehicle", gunTruck), ("Icon_radar_Tank", tank)),
        Make("Wifi_Gray", 36, wifi) with { Color = new(0.7f, 0.74f, 0.78f) },
        Make("Wifi_Yellow", 36, wifi) with { Color = new(1, 0.85f, 0.25f) },

        // the map
        .. Icons(0.75f, ("Map_Enemy", dart), ("Map_Anti-aircraft_gun", gun), ("Map_Base", house)),
        .. Icons(0.9f,
            ("Map_Boss_Plane", boss), ("Airliner", airliner), ("AirDron", carrier), ("Map_radar_ship", ship),
            ("Map_Flag", flag), ("Map_Area_Flag", flagInField), ("Map_Base_Flag", flagAtBase), ("Map_Base_Flag_2", socket)),
        new("DotLine", new(10, 3), Box(new(0, 0), new(5, 3), 1)),

        // buttons
        Make("Icon_Cannon", 52, Shell().Moved(new(-14, 0)).Or(Shell()).Or(Shell().Moved(new(14, 0)))),
        Make("Icon_GroundMissile", 52, rocket.Scaled(0.78f).UpsideDown().Moved(new(0, 5)).Or(Line(new(-17, -20), new(17, -20), 4))),
        Make("Icon_Decoy", 52, Spark(13).Moved(new(0, 9)).Or(Spark(9).Moved(new(-13, -12))).Or(Spark(9).Moved(new(13, -12)))),
        Make("Icon_DogFight", 52, Circle(default, 22).Rim(3).Or(jet)),
        Make("Endless", 52, Circle(new(9.5f, 0), 11.5f).Rim(4).Quartered()),
    ];

    static Picture Make(string name, float size, Shape shape) => new(name, new(size), shape.Moved(new(size / 2)), Halo: Halo);

    static IEnumerable<Picture> Icons(float scale, params (string Name, Shape Shape)[] icons) =>
        icons.Select(icon => Make(icon.Name, MathF.Ceiling(30 * scale + 2 * Halo), icon.Shape.Scaled(scale)));

    static Shape Corners(float half, float length, float width) =>
        Line(new(half - length, half), new(half), width).Or(Line(new(half), new(half, half - length), width)).Quartered();

    static Shape Diamond(float half) => Mirrored(0, new(0, half), new(half, 0), new(0, -half));

    static Shape Hexagon(float half) => Mirrored(0, new(half / 2, half * 0.87f), new(half, 0), new(half / 2, -half * 0.87f));

    static Shape Spark(float half) => Mirrored(0, new(0, half), new(half / 3.5f, half / 3.5f), new(half, 0), new(half / 3.5f, -half / 3.5f), new(0, -half));

    static Shape Shell() => Box(new(-4.5f, -18), new(4.5f, 6), 1).Or(Mirrored(0, new(0, 19), new(3.5f, 14), new(4.5f, 8)));

    static Shape UpsideDown(this Shape shape) => p => shape(-p);

    /// <summary>A sickle with a tip that points outwards.</summary>
    static Shape HitArc() => Circle(new(0, -190), 200).Without(Circle(new(0, -290), 284)).And(Box(new(-114, -32), new(114, 32))).Or(Mirrored(0, new(0, 31), new(20, 6)));
}
