/*
 * Centres the map on (-34, 2) at level 2.
 */
namespace Gallery.Pages;

public sealed class WorldMapMiddleScene() : WorldMapScene("The world map from the middle distance", level: 2, x: -34, y: 2);
