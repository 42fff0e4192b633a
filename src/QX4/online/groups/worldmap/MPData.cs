using System.Globalization;

namespace Zarn;

/// <summary>A point of a territory at which something stands.</summary>
public class MPData
{
    [Stored] public int regionId;
    [Stored] public MountPointType mpTyp;

    /// <summary>On the map.</summary>
    [Stored] public Vector2 orrin2DLocation;

    /// <summary>Keys, each followed by its value.</summary>
    [Stored] public string[]? customTags;

    public MPData()
    {
    }

    public MPData(int regionId, MountPointType mpTyp, Vector2 pos, string[]? tags) =>
        (this.regionId, this.mpTyp, orrin2DLocation, customTags) = (regionId, mpTyp, pos, tags);

    /// <summary>Null when there is no such tag, or one without a value.</summary>
    public string? GetTags(string tagsKey)
    {
        if (customTags == null || customTags.Length % 2 != 0) return null;
        for (var i = 0; i < customTags.Length; i += 2)
            if (customTags[i] == tagsKey)
                return customTags[i + 1];

        return null;
    }

    /// <summary>The sign of an attack on, or from, a neighbour stands here.</summary>
    public bool IsAttackSpot(int neighborRegion) =>
        mpTyp == MountPointType.ATTACK_SIGN && GetTags("tgt") == neighborRegion.ToString(CultureInfo.InvariantCulture);

    public override string ToString() => FormattableString.Invariant(
        $"RegionId:{regionId},mpTyp{mpTyp},orrin2dLocation({orrin2DLocation.X},{orrin2DLocation.Y}),customTags{(customTags is { Length: > 0 } ? customTags.ToStringExt() : "")}");
}
