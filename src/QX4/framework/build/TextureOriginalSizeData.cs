namespace Zarn;

/// <summary>How large pictures were before they were packed. Case does not matter.</summary>
public class TextureOriginalSizeData : DataAsset
{
    const int Smallest = 100;

    [Stored] public StringVector2Dictionary Data = [];

    /// <summary>Zero for an unknown picture.</summary>
    public Vector2 GetSize(string textureName) => Data.GetValueOrDefault(textureName.ToUpperInvariant());

    /// <summary>Small pictures are refused: they are not packed.</summary>
    public void Add(string key, Vector2 val)
    {
        if (val.X < Smallest && val.Y < Smallest)
            Log.Error($"{key}小图不要加进来");
        else
            Data[key.ToUpperInvariant()] = val;
    }

    /// <summary>Orders the pictures by name, so that the file changes little.</summary>
    public void Sort() => Data.CopyFrom(Data.OrderBy(pair => pair.Key, StringComparer.Ordinal).ToDictionary());
}
