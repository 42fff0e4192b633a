using System.Text;

namespace WorldMap;

/// <summary>The borders between territories. The border between 12 and 345 is named "12345_0".</summary>
public class EdgeDataAsset : DataAsset
{
    readonly StringBuilder text = new();

    [Stored] public StringIntListDictionary? neighborDic;

    /// <summary>The points of each border by its name, as indices in <see cref="points"/>.</summary>
    [Stored] public StringIntListDictionary? pointsIndex;

    [Stored] public Vector3[] points = [];

    [Stored] public Vector3[] temp = [];

    /// <summary>The borders' names as a field of a Lua table.</summary>
    [PublicApi]
    public string GetAllLuaStr()
    {
        text.Clear().Append("\tpointsIndex = {\n");
        foreach (var name in pointsIndex?.Keys ?? Enumerable.Empty<string>()) text.Append($"[\"{name}\"] = 1,");
        return text.Append("}\n").ToString();
    }
}
