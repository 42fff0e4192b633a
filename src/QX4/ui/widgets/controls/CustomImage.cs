/// <summary>The game's standard image.</summary>
public class CustomImage : Image;
