using System.Buffers.Text;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Servers.Sdk;

/// <summary>The keys made at the first start, and everything that is signed with them.</summary>
/// <param name="AppKey">Shared with the game, which signs its requests with it.</param>
/// <param name="PrivateKeyXml">Decrypts passwords.</param>
/// <param name="SealKey">Shared with the other stand-ins (game server, store, channel), never with the game.</param>
public sealed record Keys(string AppId, string AppKey, string PrivateKeyXml, string SealKey)
{
    static readonly string[] signedOrderFields =
        ["productId", "productType", "productName", "price", "currency", "couponId", "roleId", "channel", "version", "payWayString", "serverId", "notifyUrl", "ext"];

    public static Keys Create()
    {
        using var rsa = RSA.Create(1024); // the size that the client's protocol uses
        return new("qx4", Secrets.NewToken(), rsa.ToXmlString(includePrivateParameters: true), Secrets.NewToken());
    }

    public string PublicKeyXml()
    {
        using var rsa = LoadRsa();
        return rsa.ToXmlString(includePrivateParameters: false);
    }

    public string SignRequest(string body, string timestamp, string nonce) => StateService.Digest(StateService.Digest(AppId + body + timestamp + nonce) + AppKey);

    /// <summary>The game server's "sign" of an order, over the form fields of "createorder".</summary>
    public string SignOrder(Func<string, string> field) => Mac("order", JsonSerializer.Serialize(signedOrderFields.Select(field)));

    /// <summary>The game server's "s", with which a client logs in to the realtime server.</summary>
    public string SignLogin(string clientId, long issuedAt, long expireAt, string nonce) => Mac("login", $"{clientId} {issuedAt} {expireAt} {nonce}");

    /// <summary>The room server's proof of a battle's result, and of when the battle ended.</summary>
    public string SignResult(long id, string content) => Seal($"result {id} {content}", $"{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}");

    /// <summary>When the battle of a signed result ended, in Unix milliseconds; null for a forgery.</summary>
    public long? EndOfBattle(long id, string content, string sign) =>
        Unseal($"result {id} {content}", sign) is { } end ? long.Parse(end, CultureInfo.InvariantCulture) : null;

    /// <summary>What a store hands the client after the player has paid an order.</summary>
    public string PayResult(string orderNo) => JsonSerializer.Serialize(new { receipt = Seal("receipt", orderNo) });

    /// <summary>A three-part token whose middle part holds the claims that the game reads.</summary>
    public string UserToken(object claims) =>
        Seal("user", $"{Base64Url.EncodeToString("""{"alg":"HS256"}"""u8)}.{Base64Url.EncodeToString(JsonSerializer.SerializeToUtf8Bytes(claims))}");

    /// <summary>Appends a signature that holds for this purpose only. The value stays readable.</summary>
    public string Seal(string purpose, string value) => $"{value}.{Mac(purpose, value)}";

    /// <summary>The value that <see cref="Seal"/> was given, or null for a forgery.</summary>
    public string? Unseal(string purpose, string? text)
    {
        var dot = text?.LastIndexOf('.') ?? -1;
        return text != null && dot >= 0 && Secrets.Same(text, Seal(purpose, text[..dot])) ? text[..dot] : null;
    }

    internal string DecryptPassword(string base64)
    {
        using var rsa = LoadRsa();
        try
        {
            return Encoding.UTF8.GetString(rsa.Decrypt(Convert.FromBase64String(base64), RSAEncryptionPadding.Pkcs1));
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            throw new Refusal(ErrorCode.ApiParameterError, "the password is not encrypted with the server's key");
        }
    }

    string Mac(string purpose, string value) =>
        Base64Url.EncodeToString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(SealKey), Encoding.UTF8.GetBytes($"{purpose}\n{value}")));

    RSA LoadRsa()
    {
        var rsa = RSA.Create();
        rsa.FromXmlString(PrivateKeyXml);
        return rsa;
    }
}
