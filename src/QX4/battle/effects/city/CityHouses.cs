/*
 * Groups the landscape's houses below tower height by map cell, merges each cell into a near and a
 * far mesh in parallel, then gives the meshes to the drawer and creates one collider object per
 * occupied cell. Without a landscape it does nothing.
 */
namespace Zarn;

/// <summary>Combines the landscape's low buildings for the <see cref="DrawMassBuilding"/> on the same object, and adds their colliders.</summary>
public class CityHouses : SceneBehaviour
{
    /// <summary>Lower houses are left out from far away, where the ground's picture shows their roofs.</summary>
    const float FarHeight = 15;

    protected override void OnCreated()
    {
        if (Landscape.Current.OrNull() is not { } landscape) return;
        var drawer = GetComponent<DrawMassBuilding>()!;
        // Must be the subdivision that the drawer dispatches with, index 0, or its visibility
        // lookup would use other cell numbers.
        var (cells, material) = (DrawMassBuilding.LodOfNode[0], HouseBlock.MakeMaterial());
        var blocks = landscape.Shape.Houses.Where(house => house.Size.Y < CityTowers.LeastHeight).GroupBy(CellOf).OrderBy(block => block.Key).ToArray();
        var groups = new GroupMaterialMesh[blocks.Length];
        Parallel.For(0, blocks.Length, i =>
        {
            var near = HouseBlock.Merge("Houses", [.. blocks[i]]);
            var far = HouseBlock.Merge("Far houses", [.. blocks[i].Where(house => house.Size.Y >= FarHeight)]);
            near.PrepareCollider();
            groups[i] = new GroupMaterialMesh(blocks[i].Key);
            groups[i].Add(new MaterialMesh { Material = material, Mesh = near, Lod1 = near, Lod2 = far });
        });

        drawer.Map = new MaterialMeshMap { GroupMaterialMeshes = [.. groups] };
        foreach (var group in groups)
            new WorldObject("Houses", Transform) { Tag = "Building", Layer = LayerMgr.Layer_Building, IsStatic = true }.AddComponent<MeshCollider>().Mesh = group.MaterialMeshes[0].Mesh;

        int CellOf(House house)
        {
            // With 64 cells over 50,000 m, a house at the origin gets 0.5 * 64 = 32 on both axes,
            // so cell 32 * 64 + 32 = 2080. Houses beyond the map fall into its border cells.
            var place = (new Vector2(house.Position.X, house.Position.Z) / drawer.MapSize + new Vector2(0.5f)) * cells;
            return Math.Clamp((int)place.Y, 0, cells - 1) * cells + Math.Clamp((int)place.X, 0, cells - 1);
        }
    }
}
