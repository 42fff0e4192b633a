// Makes the world that the territory war is about: its lands and borders, the ground, and the table of territories.
using System.Globalization;
using WorldMapMaker;

// Must come before any number is turned into text: a culture with decimal commas would write 0,5
// and break the JSON.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var size = new Vector2(132, 84); // 2 metres of it, on all sides, are never seen
var atlas = new Atlas(size);
var folder = Directory.CreateDirectory(Path.Combine(ContentFolder.Package, "world_map")).FullName;

// Nothing runs here yet; the query is evaluated when Countries.json is put together.
var countries = City.All.Select(city =>
{
    // Shores come with the most points first, so region 0 is the outline with the most points.
    var regions = atlas.Shores[city.Id].Select((shore, index) => (Points: shore.Select(place => atlas.Points[place]).ToList(), Index: index)).ToList();
    // A city needs at least one outline, because Box fails on an empty list.
    var all = regions.SelectMany(region => region.Points).ToList();
    var areas = regions.Select(region =>
        $$"""      { "RegionIndex": {{region.Index}}, "Center": {{Text(Middle(region.Points))}}, "Rect2D": {{Box(region.Points)}}, "Points": [{{List(region.Points)}}] }""");
    return $$"""
            {
              "_name": "{{city.Id}}", "Continent": "{{city.Continent}}", "_center": {{Text(city.Place)}}, "RegionsRect2D": {{Box(all)}},
              "_regions": [
          {{string.Join(",\n", areas)}}
              ]
            }
        """;
});
Write("world_map/Countries.json", $$"""
    {
      "is": "CountryDataAsset",
      "Countries": [
    {{string.Join(",\n", countries)}}
      ]
    }
    """);

var places = atlas.Borders.Values.SelectMany(line => line).Distinct().ToList();
// Numbers the places afresh in the order in which the borders first use them. If the first border
// were 57, 12, these would become 0 and 1, and "points" would list their coordinates in that
// order.
var numbers = places.Select((place, index) => (place, index)).ToDictionary(pair => pair.place, pair => pair.index);
Write("world_map/Borders.json", $$"""
    {
      "is": "EdgeDataAsset",
      "neighborDic": {
    {{string.Join(",\n", City.All.Select(city => $"    \"{city.Id}\": [{string.Join(", ", Neighbours(city))}]"))}}
      },
      "pointsIndex": {
    {{string.Join(",\n", atlas.Borders.Select(border => $"    \"{border.Key}\": [{string.Join(", ", border.Value.Select(place => numbers[place]))}]"))}}
      },
      "points": [{{List(places.Select(place => atlas.Points[place]))}}]
    }
    """);

// The last Prepend comes first in the file: REGION_MP, AIRBORNE, then a sign per neighbour. A sign
// stands 35 percent of the way, so the two of a pair keep apart: from (-44, 17) towards (-9, 20)
// it is at (-31.75, 18.05).
var mounts = City.All.SelectMany(city => Neighbours(city)
    .Select(other => (Kind: "ATTACK_SIGN", Place: Vector2.Lerp(city.Place, City.All.First(c => c.Id == other).Place, 0.35f), Tags: $", \"customTags\": [\"tgt\", \"{other}\"]"))
    .Prepend((Kind: "AIRBORNE", Place: city.Place + new Vector2(2, 1.4f), Tags: ""))
    .Prepend((Kind: "REGION_MP", city.Place, Tags: ""))
    .Select(mount => $$"""    { "regionId": {{city.Id}}, "mpTyp": "{{mount.Kind}}", "orrin2DLocation": {{Text(mount.Place)}}{{mount.Tags}} }"""));
Write("config/WorldMapPoints.json", $$"""
    {
      "is": "MountPointDataAssets",
      "mpDatas": [
    {{string.Join(",\n", mounts)}}
      ]
    }
    """);

// Fields are split by slashes and neighbours by commas, so a name must hold no slash or quote.
// Level 2 gives 100 and 20 for the two fields after the neighbours.
Write("config/territory.json", $$"""
    {
      "id": "tag/lv/lnk/c_ocySc/c_sc/trade_city/name",
    {{string.Join(",\n", City.All.Select((city, index) => $"  \"{city.Id}\": \"{index + 1}/{city.Level}/{string.Join(",", Neighbours(city))}/{city.Level * 50}/{city.Level * 10}/{(city.IsTrade ? 1 : 0)}/{city.Name}\""))}}
    }
    """);

File.WriteAllBytes(Path.Combine(folder, "Ground.png"), new Relief(atlas, size, pixelsPerMetre: 9).Paint().EncodePng());
File.WriteAllBytes(Path.Combine(folder, "Arrow.png"), Arrow().EncodePng());
Console.WriteLine($"{City.All.Length} territories, {atlas.Borders.Count} borders, {places.Count} points");

// Those it has a border with, and those across the sea.
IEnumerable<int> Neighbours(City city) =>
    City.All.Where(other => other != city && (Atlas.Touch(atlas, city.Id, other.Id) || other.Line == city.Id || city.Line == other.Id)).Select(other => other.Id);

// White: a shaft that comes out of nothing, and a head of 57 pixels.
static Texture2D Arrow()
{
    const int width = 91, height = 187, head = 57;
    return new Texture2D(width, height, [.. Enumerable.Range(0, width * height).Select(i =>
    {
        var (aside, up) = (MathF.Abs(i % width + 0.5f - width / 2f), i / width + 0.5f);
        // The head narrows from 44 on either side at its base to 0 at the tip: at height 158.5 it
        // is 28.5 / 57 * 44 = 22. The shaft keeps 19.
        var half = up > height - head ? (height - up) / head * 44 : 19;
        // The first factor softens the edge over one pixel, the second fades the shaft in until it
        // is full at height 110.
        return new Color32(255, 255, 255, (byte)(255 * Math.Clamp(half - aside, 0, 1) * Math.Clamp(up / 110, 0, 1)));
    })]);
}

// Replaces an existing file but creates no folder, so config must be there beforehand.
void Write(string file, string text) => File.WriteAllText(Path.Combine(ContentFolder.Package, file), text + "\n");

static string Text(Vector2 point) => $"[{point.X:0.##}, {point.Y:0.##}]";

static string List(IEnumerable<Vector2> points) => string.Join(", ", points.Select(Text));

// The middle of the bounding box, not the centre of mass; for a bent outline it can lie outside
// the land.
static Vector2 Middle(List<Vector2> points) => (points.Aggregate(Vector2.Min) + points.Aggregate(Vector2.Max)) / 2;

// Left, bottom, width and height, not two corners: (1, 2) and (4, 8) give [1, 2, 3, 6].
static string Box(List<Vector2> points)
{
    var (min, max) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
    return $"[{min.X:0.##}, {min.Y:0.##}, {max.X - min.X:0.##}, {max.Y - min.Y:0.##}]";
}
