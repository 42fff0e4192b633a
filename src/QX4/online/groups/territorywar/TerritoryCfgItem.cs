namespace Zarn;

/// <summary>A territory of the world map, which is a city and the land around it.</summary>
public class TerritoryCfgItem
{
    public int id;
    public int tag;

    /// <summary>1 to 5: decides which planes may fight for the city.</summary>
    public int level;

    /// <summary>The territories next to it.</summary>
    public List<int> linkOthers = [];

    /// <summary>Points for holding it.</summary>
    public int score_Occupy;

    /// <summary>Points that it brings in.</summary>
    public int score_Output;

    /// <summary>Trades start here.</summary>
    public bool isTrade;

    public override string ToString() =>
        FormattableString.Invariant($"id = {id},tag = {tag},level = {level},linkOthers = {Json.Write(linkOthers)}, c_ocySc = {score_Occupy}, c_sc = {score_Output}, isTrade = {isTrade}");
}
