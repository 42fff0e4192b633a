namespace Zarn;

/// <summary>Light groups by name.</summary>
public class SerializableLightGroupDict : SerializableDictionary<string, LightGroup>;
