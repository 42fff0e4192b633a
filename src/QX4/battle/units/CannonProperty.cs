namespace Zarn;

/// <summary>The values of a cannon.</summary>
public class CannonProperty;
