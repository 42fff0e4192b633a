/*
 * Keeps lists of point lines under string keys, stored through EdgeStorage.
 */
namespace WorldMap;

public class StringPointsEdgeDictionary : SerializableDictionary<string, List<PointsEdge>, EdgeStorage>;
