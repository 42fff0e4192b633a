namespace Zarn;

/// <summary>The values of decoys.</summary>
public class DecoyProperty;
