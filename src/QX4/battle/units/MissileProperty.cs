namespace Zarn;

/// <summary>The values of a missile.</summary>
public class MissileProperty;
