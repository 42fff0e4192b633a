/*
 * Fills a new height map in passes that must keep their order: raw island, erosion by drops, then
 * levelling, so that rain can't cut into the ground prepared for building.
 */
namespace LandscapeMaker;

/// <summary>Makes the heights: the island's shape, worn by rain, levelled where people build.</summary>
static class Land
{
    const int Drops = 900_000;

    public static HeightMap Shape(LandscapeSettings settings, TownPlan town, AirfieldPlan airfield)
    {
        var land = new HeightMap(settings.Cells, settings.CellSize);
        var island = new IslandShape(settings);
        ForEach(land, (x, z, _) => island.HeightAt(x / 1000, z / 1000));
        new Erosion(land, settings.Seed + 5).Rain(Drops);
        ForEach(land, (x, z, height) => height < 0.5f ? height : airfield.Level(x, z, town.Level(x, z, height)));
        return land;
    }

    /// <summary>
    /// Rows run in parallel and heights change in place, so heightAt should rely on the height it
    /// is given, not on neighbours.
    /// </summary>
    public static void ForEach(HeightMap land, Func<float, float, float, float> heightAt) =>
        Parallel.For(0, land.Side, row =>
        {
            for (var column = 0; column < land.Side; column++)
            {
                var point = land.PointAt(column, row);
                land[column, row] = heightAt(point.X, point.Z, point.Y);
            }
        });
}
