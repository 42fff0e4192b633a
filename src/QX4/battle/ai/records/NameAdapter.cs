namespace Zarn;

/// <summary>Has no members; it only reserves its name.</summary>
public class NameAdapter;
