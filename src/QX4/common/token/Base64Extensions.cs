using System.Text;

namespace Zarn;

/// <summary>Decodes the URL-safe Base64 without padding that login tokens use.</summary>
public static class Base64Extensions
{
    /// <exception cref="ArgumentException">The text is empty or no Base64.</exception>
    public static byte[] FromBase64UrlString(string? input)
    {
        if (string.IsNullOrEmpty(input)) throw new ArgumentException("输入字符串为空");
        var padding = new string('=', (4 - input.Length % 4) % 4);
        try
        {
            return Convert.FromBase64String(input.Replace('-', '+').Replace('_', '/') + padding);
        }
        catch (FormatException error)
        {
            throw new ArgumentException($"无效的 Base64 字符串: {error.Message}", error);
        }
    }

    /// <inheritdoc cref="FromBase64UrlString"/>
    public static string FromBase64UrlStringToUtf8(string? input) => Encoding.UTF8.GetString(FromBase64UrlString(input));
}
