using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using StbImageWriteSharp;

namespace Gallery;

/// <summary>What a scene looked like when it was last approved. A few scenes, which together show most of the game, have one in the folder Stored.</summary>
static class StoredPicture
{
    const int Width = 640;
    const int Height = 360;

    /// <summary>Tiles along each side. Their mean colours are the same with every renderer, and still tell whether a word is missing.</summary>
    const int Columns = 80;
    const int Rows = 45;

    /// <summary>The difference of a tile's red, green or blue, out of 255, above which the tile counts as different.</summary>
    const float VisibleStep = 12;

    public static bool Exists(GalleryScene scene) => File.Exists(FileOf(scene));

    /// <summary>Logs an error if more of the new picture looks different than the scene allows.</summary>
    /// <param name="folder">Where the new picture was written to.</param>
    public static bool Matches(GalleryScene scene, Texture2D picture, string folder)
    {
        var stored = Shrink(Texture2D.Read(File.ReadAllBytes(FileOf(scene))), Columns, Rows);
        var difference = Shrink(picture, Columns, Rows).Zip(stored).Count(IsDifferent) / (float)stored.Length;
        if (difference > scene.Tolerance)
            Log.Error($"{scene.Name}: {difference:0.0 %} of the picture looks different, and {scene.Tolerance:0.0 %} may. Compare {folder}/{scene.Name}.png with {FileOf(scene)}.");

        return difference <= scene.Tolerance;
    }

    public static bool Replace(GalleryScene scene, Texture2D picture)
    {
        var pixels = Shrink(picture, Width, Height).Select(color => new Color32((byte)color.X, (byte)color.Y, (byte)color.Z)).ToArray();
        using var file = File.Create(FileOf(scene));
        new ImageWriter().WriteJpg(MemoryMarshal.AsBytes(pixels.AsSpan()).ToArray(), Width, Height, ColorComponents.RedGreenBlueAlpha, file, quality: 75);
        return true;
    }

    static bool IsDifferent((Vector3 New, Vector3 Stored) tile)
    {
        var step = Vector3.Abs(tile.New - tile.Stored);
        return Math.Max(step.X, Math.Max(step.Y, step.Z)) > VisibleStep;
    }

    /// <summary>The mean colours of so many equal parts, from the top left.</summary>
    static Vector3[] Shrink(Texture2D picture, int columns, int rows)
    {
        var sums = new Vector4[columns * rows];
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
            {
                var pixel = picture.Pixels[(picture.Height - 1 - y) * picture.Width + x];
                sums[y * rows / picture.Height * columns + x * columns / picture.Width] += new Vector4(pixel.R, pixel.G, pixel.B, 1);
            }

        return Array.ConvertAll(sums, sum => new Vector3(sum.X, sum.Y, sum.Z) / sum.W);
    }

    /// <summary>Beside this source file.</summary>
    static string FileOf(GalleryScene scene, [CallerFilePath] string source = "") =>
        Path.Combine(Path.GetDirectoryName(source)!, "Stored", scene.Name + ".jpg");
}
