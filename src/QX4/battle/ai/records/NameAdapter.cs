namespace Zarn;

/// <summary>An empty class that only reserves its name.</summary>
[PublicApi]
public class NameAdapter;
