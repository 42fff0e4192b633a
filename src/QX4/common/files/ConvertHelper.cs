/// <summary>Converts between bytes and text of binary digits, eight per byte, highest first.</summary>
public static class ConvertHelper
{
    public static string ByteArrayToBinString(byte[] bytes) => string.Concat(bytes.Select(b => b.ToString("b8")));

    /// <summary>Converts binary digits to bytes. An incomplete last byte is ignored.</summary>
    public static byte[] BinStringByteArray(string binStr)
    {
        var bytes = new byte[binStr.Length / 8];
        for (var i = 0; i < bytes.Length; i++) bytes[i] = Convert.ToByte(binStr.Substring(i * 8, 8), 2);
        return bytes;
    }
}
