/*
 * Looks south-south-east from 2500 up, tilted 22 degrees down to the water.
 */
namespace Gallery.Landscape;

public sealed class HighSeaScene() : LandscapeScene("The open sea from 2.5 km", new Vector3(-6600, 2500, -9600), heading: 150, pitch: 22);
