/*
 * Holds the outlines of the countries and writes them out as Lua source. GetAllLuaStr opens the
 * table and each country, then Add appends each region to the same builder, so the order of the
 * calls is the order of the text. CountryMeshes builds its objects from the same array.
 */
using System.Text;

namespace WorldMap;

/// <summary>The outlines of all countries.</summary>
public class CountryDataAsset : DataAsset
{
    public const float MAP_PRECISION = 1;

    readonly StringBuilder text = new();

    [Stored] public Country[] Countries = [];

    /// <summary>The folder in which authors keep the countries' meshes.</summary>
    [Stored] public string MeshSavePath = "Assets/WorldMap/CountryModel/Mesh";

    /// <summary>All countries as fields of a Lua table.</summary>
    [PublicApi]
    public string GetAllLuaStr()
    {
        // The builder outlives the call; without clearing, a second call would repeat the first
        // one's text.
        text.Clear().Append("\tCountries = {");
        foreach (var country in Countries)
        {
            var bounds = country.RegionsRect2D;
            text.Append($$"""{{"\n"}}{Name = "{{country.Name}}",MainRegionIndex = {{country.MainRegionIndex}},Continent = "{{country.Continent}}",""")
                .Append($"RegionsRect2D = Rect.New({LuaText.Of(bounds)}),Center = Vector2.New({LuaText.Of(country.Center)}),Regions = {{");
            foreach (var region in country.Regions) Add(region);
            text.Append("},},");
        }

        return text.Append('}').ToString();
    }

    void Add(Region region)
    {
        text.Append($"Center = Vector2.New({LuaText.Of(region.Center)}),Rect2D = Vector2.New({LuaText.Of(region.Rect2D)}),Points = {{");
        for (var i = 0; i < region.Points.Length; i++)
        {
            // Counted from 0 in each region: line breaks come before points 49, 99, 149.
            if (i % 50 == 49) text.Append('\n');
            text.Append($"Vector3.New({LuaText.Of(region.Points[i])}),");
        }

        text.Append("},");
    }
}
