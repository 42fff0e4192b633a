using System.Text;
using Zarn;

namespace WorldMap;

/// <summary>The positions of signs and planes on the map.</summary>
public class MountPointDataAssets : DataAsset
{
    readonly StringBuilder text = new();

    [Stored] public MPData[] mpDatas = [];

    /// <summary>The corners of the contested area.</summary>
    [Stored] public Vector2[] warAreaMp = new Vector2[4];

    /// <summary>The corners of the land around the contested area.</summary>
    [Stored] public Vector2[] warPeripheryAreaMp = new Vector2[4];

    /// <summary>All points as fields of a Lua table. Cities are written without type and tags. Throws if there is no point.</summary>
    [PublicApi]
    public string GetAllLuaStr()
    {
        var areCities = mpDatas[0].mpTyp == MountPointType.REGION_MP;
        text.Clear().Append("\tmpDatas = {");
        foreach (var point in mpDatas)
        {
            text.Append($"\n{{id = {point.regionId},pos = Vector2.New({LuaText.Of(point.orrin2DLocation)}),");
            if (!areCities)
            {
                text.Append($"mpTyp = {(int)point.mpTyp},");
                if (point.customTags is { Length: > 0 } tags) text.Append("tag = {").AppendJoin("", tags.Select(tag => $"\"{tag}\",")).Append("},");
            }

            text.Append("},");
        }

        text.Append('}');
        AddArea("warAreaMp", warAreaMp);
        AddArea("warPeripheryAreaMp", warPeripheryAreaMp);
        return text.ToString();
    }

    void AddArea(string name, Vector2[] corners) =>
        text.Append($", \n\t{name} = {{").AppendJoin("", corners.Select(corner => $"Vector2.New({LuaText.Of(corner, " , ")}),")).Append('}');
}
