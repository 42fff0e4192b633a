using Zarn.GameFramework;

namespace Zarn;

/// <summary>A text for each region.</summary>
public class ServerRegionStringDictionary() : SerializableDictionary<ServerRegion, string>(new ServerRegionComparer());
