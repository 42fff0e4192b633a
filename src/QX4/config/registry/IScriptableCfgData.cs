namespace Zarn;

/// <summary>A table that is loaded from a data asset.</summary>
public interface IScriptableCfgData
{
    string ConfigFileName { get; }

    void LoadConfig(DataAsset? asset);
}
