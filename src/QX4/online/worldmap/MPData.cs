using System.Globalization;

namespace Zarn;

/// <summary>A mount point of a territory: a position for signs or planes.</summary>
public class MPData
{
    [Stored] public int regionId;
    [Stored] public MountPointType mpTyp;

    /// <summary>Position on the map.</summary>
    [Stored] public Vector2 orrin2DLocation;

    /// <summary>Tags as alternating keys and values.</summary>
    [Stored] public string[]? customTags;

    public MPData()
    {
    }

    public MPData(int regionId, MountPointType mpTyp, Vector2 pos, string[]? tags)
    {
        this.regionId = regionId;
        this.mpTyp = mpTyp;
        orrin2DLocation = pos;
        customTags = tags;
    }

    /// <summary>The value of a tag; null if it has none.</summary>
    public string? GetTags(string tagsKey)
    {
        if (customTags == null || customTags.Length % 2 != 0) return null;
        for (var i = 0; i < customTags.Length; i += 2)
            if (customTags[i] == tagsKey)
                return customTags[i + 1];

        return null;
    }

    /// <summary>True if the sign for an attack from or on a neighbour belongs here.</summary>
    public bool IsAttackSpot(int neighborRegion) =>
        mpTyp == MountPointType.ATTACK_SIGN && GetTags("tgt") == neighborRegion.ToString(CultureInfo.InvariantCulture);

    public override string ToString() => FormattableString.Invariant(
        $"RegionId:{regionId},mpTyp{mpTyp},orrin2dLocation({orrin2DLocation.X},{orrin2DLocation.Y}),customTags{(customTags is { Length: > 0 } ? customTags.ToStringExt() : "")}");
}
