namespace WorldMapMaker;

/// <summary>A city and the land that it gets.</summary>
/// <param name="Id">1000 to 9999.</param>
/// <param name="Reach">How far its land goes, in metres of the map.</param>
/// <param name="Level">1 to 5.</param>
/// <param name="Line">A city across the sea that counts as a neighbour too, or 0.</param>
sealed record City(int Id, string Name, Vector2 Place, float Reach, int Level, string Continent, bool IsTrade = false, int Line = 0)
{
    public static readonly City[] All =
    [
        new(1001, "Northreach", new(-44, 17), 11.5f, 2, "Auralis"),
        new(1002, "Calder", new(-49, -2), 10.5f, 3, "Auralis"),
        new(1003, "Saltmere", new(-39, -21), 10.5f, 1, "Auralis", Line: 1007),
        new(1004, "Greyhaven", new(-28, 0), 11, 4, "Auralis", IsTrade: true, Line: 1006),
        new(1005, "Ironholm", new(-9, 20), 8.5f, 3, "Islands", Line: 1001),
        new(1006, "Meridian", new(0, -3), 9.5f, 5, "Islands"),
        new(1007, "Ternholm", new(-10, -26), 7, 1, "Islands"),
        new(1008, "Varkos", new(23, 18), 10.5f, 3, "Ostrea", Line: 1005),
        new(1009, "Ostrel", new(45, 18), 10.5f, 2, "Ostrea"),
        new(1010, "Kestrel Bay", new(29, -1), 10.5f, 4, "Ostrea", IsTrade: true, Line: 1006),
        new(1011, "Duskfall", new(50, -3), 10, 3, "Ostrea"),
        new(1012, "Sunmark", new(37, -21), 10.5f, 2, "Ostrea", Line: 1007),
    ];
}
