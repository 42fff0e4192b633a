namespace Zarn.Nexo;

/// <summary>Flags for the 16 properties of a record that have a value.</summary>
[Flags]
public enum ShortNDataObjectFlag : ushort
{
    None = 0,
    Key01 = 1 << 0, Key02 = 1 << 1, Key03 = 1 << 2, Key04 = 1 << 3,
    Key05 = 1 << 4, Key06 = 1 << 5, Key07 = 1 << 6, Key08 = 1 << 7,
    Key09 = 1 << 8, Key10 = 1 << 9, Key11 = 1 << 10, Key12 = 1 << 11,
    Key13 = 1 << 12, Key14 = 1 << 13, Key15 = 1 << 14, Key16 = 1 << 15,
}
