using StbImageWriteSharp;

namespace LandscapeMaker;

/// <summary>Writes the ground's picture as four photographs, which load on four cores, and by itself where rock and trees are.</summary>
static class GroundFiles
{
    const int Quality = 93;

    public static void Save(Picture ground, int side, string folder)
    {
        var half = side / 2;
        for (var i = 0; i < 4; i++)
            ground.SaveJpg(Path.Combine(folder, $"Ground{i}.jpg"), i % 2 * half, i / 2 * half, half, half, Quality);

        var canopy = new Picture(half, half);
        canopy.Fill((x, y) =>
        {
            var (left, low) = (x * 2, y * 2);
            var share = (ground[left, low].W + ground[left + 1, low].W + ground[left, low + 1].W + ground[left + 1, low + 1].W) / 4;
            return new Vector3(MathF.Round(share * 6) / 12 + 0.5f); // few steps pack well
        });
        canopy.SavePng(Path.Combine(folder, "Canopy.png"), ColorComponents.Grey);
    }
}
