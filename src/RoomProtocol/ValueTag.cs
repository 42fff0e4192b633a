namespace RoomProtocol;

/// <summary>The byte before each value. The numbers are part of the protocol: add new ones at the end.</summary>
enum ValueTag : byte
{
    Null, False, True, Byte, Short, Int, Long, Float, Double, Text, Vector, Bytes, Custom,
    Ints, Floats, Texts, Objects, Tables,
    Table, ByteToInt, IntToFloat, IntToValue, TextToBool, TextToValue,
}
