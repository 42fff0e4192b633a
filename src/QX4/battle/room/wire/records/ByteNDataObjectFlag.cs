namespace Zarn.Nexo;

/// <summary>Flags for the 8 properties of a record that have a value.</summary>
[Flags]
public enum ByteNDataObjectFlag : byte
{
    None = 0,
    Key01 = 1 << 0, Key02 = 1 << 1, Key03 = 1 << 2, Key04 = 1 << 3,
    Key05 = 1 << 4, Key06 = 1 << 5, Key07 = 1 << 6, Key08 = 1 << 7,
}
