namespace Zarn.Inspector;

public enum AttributeColor
{
    Red = 0,
    Pink = 1,
    Orange = 2,
    Yellow = 3,
    Green = 4,
    Blue = 5,
    Violet = 6,
    White = 7,
    Cyan = 8,
    Magenta = 9,
    Gray = 10,
    None = 11,
}
