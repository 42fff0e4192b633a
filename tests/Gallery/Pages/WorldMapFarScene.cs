/*
 * Centres the map on (0, 0) at level 4.
 */
namespace Gallery.Pages;

public sealed class WorldMapFarScene() : WorldMapScene("The world map as a whole", level: 4, x: 0, y: 0);
