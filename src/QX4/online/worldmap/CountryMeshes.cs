/*
 * Turns each country of the asset into a child object when this one is created. The regions'
 * points, without z, become outlines for both collider and mesh, so the two cover the same shape.
 * MakeMesh joins a country's outlines into one mesh.
 */
namespace WorldMap;

/// <summary>Creates a visible and clickable object "Territory_NAME" for each country.</summary>
public class CountryMeshes : SceneBehaviour
{
    [Stored] public CountryDataAsset? Asset;
    [Stored] public Material? Material;

    protected override void OnCreated()
    {
        foreach (var country in Asset!.Countries)
        {
            var holder = new WorldObject("Territory_" + country.Name, Transform);
            var outlines = country.Regions.ConvertAll(region => Array.ConvertAll(region.Points, point => new Vector2(point.X, point.Y)));
            holder.AddComponent<PolygonCollider>().Outlines = outlines;
            var renderer = holder.AddComponent<MeshRenderer>();
            renderer.Mesh = MakeMesh(outlines);
            renderer.SharedMaterial = Material;
            // Takes the territory's id from the name given above and finds the renderer on this
            // same object.
            holder.AddComponent<CountryObj>();
        }
    }

    static Mesh MakeMesh(List<Vector2[]> outlines)
    {
        var triangles = new List<int>();
        var first = 0;
        foreach (var outline in outlines)
        {
            PolygonMesh.AddTriangles(outline, first, triangles);
            // Triangles index the joined points: after outlines of 4 and 3 points, a third starts
            // at 7.
            first += outline.Length;
        }

        return new Mesh { Positions = [.. outlines.SelectMany(outline => outline).Select(point => new Vector3(point, 0))], Triangles = [.. triangles] };
    }
}
