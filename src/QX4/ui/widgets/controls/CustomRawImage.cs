/// <summary>The game's standard raw image.</summary>
public class CustomRawImage : RawImage;
