/*
 * Computes two grids over the land in the constructor; afterwards SunAt and OpennessAt merely read
 * between their points. Sunlight comes from following a ray from each point towards the sun, past
 * the hills and then through the clouds. Openness compares a point's height with the land averaged
 * over a near and a far neighbourhood.
 */
using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>How much sun and how much sky reach the ground.</summary>
sealed class Light
{
    const int Side = 2048;

    readonly LandscapeSettings settings;
    readonly HeightMap land;
    readonly Cloud[] clouds;
    readonly Grid sun;
    readonly Grid openness;
    readonly float highest;

    public Light(LandscapeSettings settings, HeightMap land, Cloud[] clouds)
    {
        // SunOver reads these fields and highest, so they must be set before sun.Fill starts.
        this.settings = settings;
        this.land = land;
        this.clouds = clouds;
        highest = land.Heights.Max();
        sun = new Grid(Side, land.Half * 2);
        sun.Fill(SunOver);

        var near = Average(land, 7);
        var far = Average(land, 30);
        openness = new Grid(Side, land.Half * 2);
        openness.Fill((x, z) =>
        {
            var height = land.HeightAt(x, z);
            // A point 20 below the near average and 50 below the far one gets 1 - 0.32 - 0.11 =
            // 0.57.
            return Math.Clamp(1 + (height - near.HeightAt(x, z)) * 0.016f + (height - far.HeightAt(x, z)) * 0.0022f, 0.35f, 1.25f);
        });
    }

    /// <summary>0 in full shadow, 1 in full sun.</summary>
    public float SunAt(float x, float z) => sun.At(x, z);

    /// <summary>Above 1 on crests, below 1 in hollows.</summary>
    public float OpennessAt(float x, float z) => openness.At(x, z);

    float SunOver(float x, float z)
    {
        var way = settings.SunDirection;
        var start = new Vector3(x, MathF.Max(land.HeightAt(x, z), 0) + 1.5f, z);
        float light = 1, distance = 22;
        while (light > 0.01f)
        {
            var point = start + way * distance;
            // Above the highest point no land can shade the ray any more.
            if (point.Y > highest) break;
            // the sun is a disc: what it just clears leaves half of it
            light = MathF.Min(light, 0.5f + (point.Y - land.HeightAt(point.X, point.Z)) / (distance * 0.055f));
            // Strides are 18 up to a distance of 720 and 2.5 percent of it beyond, as the soft
            // edge of the shadow widens with distance too.
            distance += MathF.Max(18, distance * 0.025f);
        }

        return Step(0, 1, light) * Clouds(start, way);
    }

    float Clouds(Vector3 from, Vector3 way)
    {
        float light = 1;
        foreach (var cloud in clouds)
        {
            // Where the ray meets the cloud's own height, seen from its centre, so the length is a
            // level distance.
            var crossing = from + way * ((cloud.Position.Y - from.Y) / way.Y) - cloud.Position;
            var distance = crossing.Length() / (cloud.Size * 0.92f);
            if (distance < 1) light *= 1 - 0.62f * Step(1, 0.45f, distance);
        }

        return light;
    }

    /// <summary>The land with each height averaged over the cells around it.</summary>
    static HeightMap Average(HeightMap land, int reach)
    {
        var rows = new HeightMap(land.Cells, land.CellSize);
        var result = new HeightMap(land.Cells, land.CellSize);
        // Rows first, then columns, gives the average of the full square, but with 2 * 15 reads a
        // cell instead of 225 at a reach of 7.
        Average(land, rows, reach, alongRow: true);
        Average(rows, result, reach, alongRow: false);
        return result;
    }

    static void Average(HeightMap from, HeightMap to, int reach, bool alongRow) =>
        Parallel.For(0, from.Side, line =>
        {
            for (var place = 0; place < from.Side; place++)
            {
                float sum = 0;
                for (var i = -reach; i <= reach; i++)
                {
                    var near = Math.Clamp(place + i, 0, from.Side - 1);
                    sum += alongRow ? from[near, line] : from[line, near];
                }

                (alongRow ? ref to[place, line] : ref to[line, place]) = sum / (2 * reach + 1);
            }
        });
}
