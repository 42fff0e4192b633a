namespace Zarn;

/// <summary>The original sizes of images before they were packed. Names are case-insensitive.</summary>
public class TextureOriginalSizeData : DataAsset
{
    const int Smallest = 100;

    [Stored] public StringVector2Dictionary Data = [];

    /// <summary>The original size of an image; zero if it is unknown.</summary>
    public Vector2 GetSize(string textureName) => Data.GetValueOrDefault(textureName.ToUpperInvariant());

    /// <summary>Adds an image. Small ones are refused, because they are not packed.</summary>
    public void Add(string key, Vector2 val)
    {
        if (val.X < Smallest && val.Y < Smallest)
            Log.Error($"{key}小图不要加进来");
        else
            Data[key.ToUpperInvariant()] = val;
    }

    /// <summary>Sorts the images by name, which keeps changes in the file small.</summary>
    [PublicApi]
    public void Sort() => Data.CopyFrom(Data.OrderBy(pair => pair.Key, StringComparer.Ordinal).ToDictionary());
}
