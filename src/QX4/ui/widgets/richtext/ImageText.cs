/// <summary>A text with pictures in it.</summary>
public class ImageText : CustomText;
