namespace Gallery.Landscape;

public sealed class TownScene() : LandscapeScene("Over the town", new Vector3(-1350, 130, -3300), heading: 38, pitch: 5);
