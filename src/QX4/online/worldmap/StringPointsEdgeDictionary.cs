namespace WorldMap;

[PublicApi]
public class StringPointsEdgeDictionary : SerializableDictionary<string, List<PointsEdge>, EdgeStorage>;
