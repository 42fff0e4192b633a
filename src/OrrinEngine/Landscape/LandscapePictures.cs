namespace OrrinEngine;

/// <summary>The baked pictures of a landscape.</summary>
sealed class LandscapePictures
{
    static (string Name, Task<LandscapePictures> Pictures)? last;

    LandscapePictures(TextAsset?[] files, string[] keys)
    {
        var textures = new Texture2D[keys.Length];
        Parallel.For(0, keys.Length, i => textures[i] = Read(files[i], keys[i]));
        Ground = Join(textures.AsSpan(0, 4), canopy: textures[4]);
        (Sea, Sky, Waves, CloseUp) = (textures[5], textures[6], textures[7], textures[8]);
        Waves.Wrap = CloseUp.Wrap = Sky.Wrap = TextureWrap.Repeat;
    }

    /// <summary>Lit colours as the square root of light, tree cover in alpha.</summary>
    public Texture2D Ground { get; }

    /// <summary>A map: depth of the sea in red, the sun's share in green, and in blue where the town has its streets.</summary>
    public Texture2D Sea { get; }

    public Texture2D Sky { get; }

    public Texture2D Waves { get; }

    public Texture2D CloseUp { get; }

    /// <summary>Reads the files and decodes them side by side on other threads. The last landscape's stay at hand for the next battle.</summary>
    public static Task<LandscapePictures> Load(string name)
    {
        if (last?.Name != name) last = (name, Read(name));
        return last.Value.Pictures;
    }

    [ResetState]
    static void Forget() => last = null;

    static Task<LandscapePictures> Read(string name)
    {
        string[] keys =
        [
            $"landscape_{name}_Ground0", $"landscape_{name}_Ground1", $"landscape_{name}_Ground2", $"landscape_{name}_Ground3",
            $"landscape_{name}_Canopy", $"landscape_{name}_Sea", $"landscape_{name}_Sky", "landscape_Waves", "landscape_Detail",
        ];
        var files = Array.ConvertAll(keys, key => Assets.Load<TextAsset>(key).Asset);
        return Task.Run(() => new LandscapePictures(files, keys));
    }

    static Texture2D Read(TextAsset? file, string key)
    {
        var texture = file.Exists() ? Texture2D.Read(file.Bytes, key) : new Texture2D(2, 2);
        texture.Filter = TextureFilter.Mipmaps;
        return texture;
    }

    /// <summary>Puts four quarters together, from the lower left one, and adds the tree cover, which has half their size.</summary>
    static Texture2D Join(ReadOnlySpan<Texture2D> quarters, Texture2D canopy)
    {
        var half = quarters[0].Width;
        var parts = quarters.ToArray();
        var pixels = new Color32[half * half * 4];
        Parallel.For(0, half * 2, y =>
        {
            var row = pixels.AsSpan(y * half * 2, half * 2);
            for (var i = 0; i < 2; i++)
                parts[y / half * 2 + i].Pixels.Slice(y % half * half, half).CopyTo(row[(i * half)..]);
            for (var x = 0; x < row.Length; x++) row[x].A = canopy[x / 2, y / 2].R;
        });
        return new Texture2D(half * 2, half * 2, pixels) { Name = "Ground", Filter = TextureFilter.Mipmaps };
    }
}
