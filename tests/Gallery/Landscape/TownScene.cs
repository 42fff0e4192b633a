namespace Gallery.Landscape;

public sealed class TownScene() : LandscapeScene("Over the town", new Vector3(-1250, 240, -3050), heading: 52, pitch: 9);
