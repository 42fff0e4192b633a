/// <summary>The game's images.</summary>
public class CustomImage : Image;
