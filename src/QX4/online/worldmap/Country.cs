namespace WorldMap;

/// <summary>
/// A country with one or several regions, such as islands. On the game's map each territory is a country, and its name is the territory's id.
/// </summary>
public class Country : IAdminEntity
{
    [Stored] string _name = "";
    [Stored] List<Region> _regions = [];
    [Stored] Vector2 _center;
    [Stored] int _mainRegionIndex;

    /// <summary>The rectangle around all regions.</summary>
    [Stored] public Rect RegionsRect2D;

    [Stored] public string Continent = "";

    [Stored] public List<int> OutlineIndex = [];

    public Country()
    {
    }

    public Country(string name, string continent) => (_name, Continent) = (name, continent);

    public string Name { get => _name; set => _name = value; }

    public List<Region> Regions { get => _regions; set => _regions = value; }

    public Vector2 Center { get => _center; set => _center = value; }

    public int MainRegionIndex { get => _mainRegionIndex; set => _mainRegionIndex = value; }

    /// <summary>Copies the country. The regions are shared.</summary>
    public Country Clone() => new(Name, Continent) { Center = Center, Regions = Regions };
}
