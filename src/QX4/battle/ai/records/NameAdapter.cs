namespace Zarn;

/// <summary>An empty class that only reserves its name.</summary>
public class NameAdapter;
