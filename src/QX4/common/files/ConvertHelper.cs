/// <summary>Bytes as texts of 0 and 1, eight a byte, the highest first.</summary>
public static class ConvertHelper
{
    public static string ByteArrayToBinString(byte[] bytes) => string.Concat(bytes.Select(b => b.ToString("b8")));

    /// <summary>What is left after the last whole byte is ignored.</summary>
    public static byte[] BinStringByteArray(string binStr)
    {
        var bytes = new byte[binStr.Length / 8];
        for (var i = 0; i < bytes.Length; i++) bytes[i] = Convert.ToByte(binStr.Substring(i * 8, 8), 2);
        return bytes;
    }
}
