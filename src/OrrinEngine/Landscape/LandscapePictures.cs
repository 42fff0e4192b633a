namespace OrrinEngine;

/// <summary>The baked pictures of a landscape. One that is missing or broken leaves its place empty, and without a window they all stay empty.</summary>
sealed class LandscapePictures
{
    LandscapePictures()
    {
        Ground = NewEmpty();
        Sea = NewEmpty();
        Sky = NewEmpty();
        Waves = NewEmpty();
        CloseUp = NewEmpty();
    }

    LandscapePictures(int groundPixels, AssetFile?[] quarters, AssetFile? canopy, AssetFile?[] others)
    {
        var textures = new Texture2D[others.Length];
        Parallel.Invoke(
            () => Ground = ReadGround(groundPixels, quarters, canopy),
            () => Parallel.For(0, others.Length, i => textures[i] = Read(others[i])));

        Sea = textures[0];
        Sky = textures[1];
        Waves = textures[2];
        CloseUp = textures[3];
        Waves.Wrap = CloseUp.Wrap = Sky.Wrap = TextureWrap.Repeat;
    }

    /// <summary>The ground's baked lighting as the square root of linear light. Alpha is 0 for rock, 0.5 for open land and 1 for trees.</summary>
    public Texture2D Ground { get; private set; } = null!;

    /// <summary>A map of the sea's depth (red), the share of sunlight (green) and the town's streets (blue).</summary>
    public Texture2D Sea { get; }

    public Texture2D Sky { get; }

    public Texture2D Waves { get; }

    public Texture2D CloseUp { get; }

    /// <summary>Reads and decodes the files in parallel on worker threads.</summary>
    public static Task<LandscapePictures> Load(string name, int groundPixels)
    {
        var quarters = Find($"{name}_Ground0", $"{name}_Ground1", $"{name}_Ground2", $"{name}_Ground3");
        var canopy = Find($"{name}_Canopy")[0];
        var others = Find($"{name}_Sea", $"{name}_Sky", "Waves", "Detail");
        return Task.Run(() => Gpu.IsReady ? new LandscapePictures(groundPixels, quarters, canopy, others) : new LandscapePictures());
    }

    static AssetFile?[] Find(params string[] names) => Array.ConvertAll(names, name => Assets.Locate("landscape_" + name));

    static Texture2D NewEmpty() => new(2, 2);

    static Texture2D Read(AssetFile? file)
    {
        var texture = NewEmpty();
        Decode(file, bytes => texture = new Texture2D(Mipmaps.Add(PixelBuffer<Color32>.Decode(bytes))) { Name = file!.Name });
        texture.Filter = TextureFilter.Mipmaps;
        return texture;
    }

    /// <summary>Puts four quarters together, from the lower left one, and adds the cover of rock and trees, which is half as fine.</summary>
    static Texture2D ReadGround(int side, AssetFile?[] quarters, AssetFile? canopy)
    {
        var half = side / 2;
        var ground = PixelBuffer<Color32>.Allocate(side, side);
        var cover = Task.Run(() => DecodeSquare<byte>(canopy, half));
        Parallel.For(0, 4, i =>
        {
            using var quarter = DecodeSquare<Color32>(quarters[i], half);
            var (left, bottom) = (i % 2 * half, i / 2 * half);
            for (var y = 0; y < half; y++)
            {
                var row = ground.Row(bottom + y).Slice(left, half);
                var shades = cover.Result.Row((bottom + y) / 2)[(left / 2)..];
                quarter.Row(y).CopyTo(row);
                for (var x = 0; x < half; x++) row[x].A = shades[x / 2];
            }
        });
        cover.Result.Dispose();
        return new Texture2D(Mipmaps.Add(ground)) { Name = "Ground", Filter = TextureFilter.Mipmaps };
    }

    static PixelBuffer<TPixel> DecodeSquare<TPixel>(AssetFile? file, int side) where TPixel : unmanaged
    {
        PixelBuffer<TPixel>? square = null;
        Decode(file, bytes =>
        {
            var picture = PixelBuffer<TPixel>.Decode(bytes);
            square = picture.Width == side && picture.Height == side ? picture : throw new InvalidDataException($"{side} × {side} pixels expected.");
        });
        return square ?? PixelBuffer<TPixel>.Clear(side, side);
    }

    static void Decode(AssetFile? file, Action<byte[]> decode)
    {
        if (file == null) return; // that was logged when it was asked for
        try
        {
            decode(file.ReadBytes());
        }
        catch (Exception error)
        {
            Log.Error($"The landscape's picture \"{file.Name}\" is broken: {error.Message}");
        }
    }
}
