namespace Zarn;

/// <summary>A table that is a data asset of the package.</summary>
public interface IScriptableCfgData
{
    string ConfigFileName { get; }

    void LoadConfig(DataAsset? asset);
}
