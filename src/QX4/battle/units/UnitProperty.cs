namespace Zarn;

/// <summary>The values of a unit.</summary>
public class UnitProperty;
