namespace Zarn;

/// <summary>The airliner that players escort.</summary>
public class NpcAirbusAction : UnitActionBase;
