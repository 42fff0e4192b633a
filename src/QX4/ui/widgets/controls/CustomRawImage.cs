/// <summary>The game's images of any texture.</summary>
public class CustomRawImage : RawImage;
