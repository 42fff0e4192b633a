using Zarn.GameFramework;

namespace Zarn;

/// <summary>A text for each server region.</summary>
[PublicApi]
public class ServerRegionStringDictionary() : SerializableDictionary<ServerRegion, string>(new ServerRegionComparer());
