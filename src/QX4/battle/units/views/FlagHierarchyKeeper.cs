namespace Zarn;

/// <summary>What one sees of a camp's flag.</summary>
public class FlagHierarchyKeeper : SceneBehaviour;
