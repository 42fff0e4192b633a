/*
 * Closes the dictionary's generic storage type over lists of PointsEdge, adding no members.
 */
namespace WorldMap;

public class EdgeStorage : SerializableDictionary.Storage<List<PointsEdge>>;
