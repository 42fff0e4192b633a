namespace Zarn.Inspector;

public static class Utils
{
    public static Color GetColor(AttributeColor color) => color switch
    {
        AttributeColor.Red => new Color32(255, 0, 63),
        AttributeColor.Pink => new Color32(255, 66, 160),
        AttributeColor.Orange => new Color32(255, 128, 0),
        AttributeColor.Yellow => new Color32(255, 211, 0),
        AttributeColor.Green => new Color32(102, 255, 0),
        AttributeColor.Blue => new Color32(0, 135, 189),
        AttributeColor.Violet => new Color32(127, 0, 255),
        AttributeColor.Cyan => Color.Cyan,
        AttributeColor.Magenta => Color.Magenta,
        AttributeColor.Gray => Color.Gray,
        AttributeColor.None => Color.Clear,
        _ => Color.White,
    };
}
