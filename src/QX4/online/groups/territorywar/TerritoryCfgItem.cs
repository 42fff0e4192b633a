namespace Zarn;

/// <summary>A territory of the world map: a city with the surrounding land.</summary>
public class TerritoryCfgItem
{
    public int id;
    public int tag;

    /// <summary>The city's level from 1 to 5, which determines the planes allowed in battles for it.</summary>
    public int level;

    /// <summary>The neighbouring territories.</summary>
    public List<int> linkOthers = [];

    /// <summary>Points for holding the territory.</summary>
    public int score_Occupy;

    /// <summary>Points that the territory produces.</summary>
    public int score_Output;

    /// <summary>True if trades can start here.</summary>
    public bool isTrade;

    public override string ToString() =>
        FormattableString.Invariant($"id = {id},tag = {tag},level = {level},linkOthers = {Json.Write(linkOthers)}, c_ocySc = {score_Occupy}, c_sc = {score_Output}, isTrade = {isTrade}");
}
