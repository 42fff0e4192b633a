/*
 * Draws each cloud's place, size and height from one seeded stream, so the same settings give the
 * same sky.
 */
namespace LandscapeMaker;

/// <summary>Fair-weather clouds at one height, scattered over the landscape.</summary>
static class CloudField
{
    public static Cloud[] Scatter(LandscapeSettings settings)
    {
        var random = new Random(settings.Seed + 12);
        // Half the land's side would be 0.5, so clouds reach 12 % beyond its edges.
        var reach = settings.Cells * settings.CellSize * 0.56f;
        var clouds = new Cloud[settings.Clouds];
        for (var i = 0; i < clouds.Length; i++)
        {
            var (x, z) = ((random.NextSingle() * 2 - 1) * reach, (random.NextSingle() * 2 - 1) * reach);
            // Favours small clouds: a draw of 0.5 gives 1063, not 1250.
            var size = 700 + 1100 * MathF.Pow(random.NextSingle(), 1.6f);
            var height = settings.CloudHeight + size * 0.27f + 260 * random.NextSingle();
            clouds[i] = new Cloud(new Vector3(x, height, z), size, i % 4);
        }

        return clouds;
    }
}
