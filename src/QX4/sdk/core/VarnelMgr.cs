using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>
/// The manager of the account and payment SDK, placed in a scene and kept for the whole run. This file has its settings and its
/// life cycle; each other subject has a file of its own.
/// </summary>
public partial class VarnelMgr : SceneBehaviour
{
    public const string UncompletedOrderNoFileName = "uncompletedOrderNos.json";

    /// <summary>Required: a JSON array of <see cref="CallingCountryCodeInfo"/>.</summary>
    [Stored] public TextAsset CallingCountryCodeAsset;

    [Stored] public string AppId = Settings.Text("sdk.appId");

    /// <summary>The secret key that signs requests. It is also hidden from serialisation, because scripts can call that.</summary>
    [Stored, NotForScripts, NotLogged, JsonIgnore] public string AppKey = Settings.Text("sdk.appKey");

    /// <summary>The endpoint in use. If it is blank, start-up probes the other two and stores its choice here.</summary>
    [Stored, ReadOnlyForScripts] public string IpHost = Settings.Text("sdk.ipHost");

    [Stored, ReadOnlyForScripts] public string MasterHost = Settings.Text("sdk.host");

    /// <summary>The fallback endpoint; blank for none.</summary>
    [Stored, ReadOnlyForScripts] public string FallbackHost = Settings.Text("sdk.fallbackHost");

    readonly InvokeOption invokeOption = new(30_000);
    UncompletedOrders uncompletedOrders;
    string deviceInfo;

    public static VarnelMgr? Inst { get; private set; }

    /// <summary>Omits nulls and default values, but keeps empty texts.</summary>
    public static JsonSerializerSettings SerializerSettings =>
        new() { NullValueHandling = NullValueHandling.Ignore, DefaultValueHandling = DefaultValueHandling.Ignore };

    /// <summary>The server's RSA key for passwords, in XML key-value form.</summary>
    public static string PublicKeyXml => Settings.Text("sdk.publicKey");

    public static string UncompletedOrderNoFilePath => LocalFiles.PathOf(UncompletedOrderNoFileName);

    public string? ChannelId { get; set; }

    public string? GameVersion { get; set; }

    /// <summary>The application's package name on a mobile platform; otherwise null.</summary>
    public string? PackageName { get; set; }

    /// <summary>The game server whose orders are listed and delivered. Scripts set it.</summary>
    public string? ServerId { get; set; }

    public List<CallingCountryCodeInfo> SupportCallingCountryCodes { get; private set; } = [];

    [KorviCallable]
    public static bool Exist() => Inst.Exists();

    /// <summary>Encrypts a text with PKCS #1 v1.5 padding and returns Base64. A 1024-bit key can encrypt at most 117 bytes.</summary>
    public static string EncryptWithPublicKey(string content, string publicKeyXml)
    {
        using var rsa = RSA.Create();
        rsa.FromXmlString(publicKeyXml);
        return Convert.ToBase64String(rsa.Encrypt(Encoding.UTF8.GetBytes(content), RSAEncryptionPadding.Pkcs1));
    }

    public string EncryptData(string clearText) => EncryptWithPublicKey(clearText, PublicKeyXml);

    /// <summary>Initialises the native SDK. The server clients keep the channel and version with which they were created.</summary>
    [KorviCallable]
    public void InitSDK(string? channelId, string? gameVersion, Dictionary<string, string?>? sdkInitParam)
    {
        (ChannelId, GameVersion) = (channelId, gameVersion);
        VarnelBinding.Init(sdkInitParam);
    }

    /// <summary>Checks only that the calling code is supported; the server checks the number.</summary>
    public bool IsValidPhoneNumber(string? countryCode, string? phone) =>
        SupportCallingCountryCodes.Exists(country => country.CallingCountryCode == countryCode);

    public void FillExtraData([NotNull] ref Dictionary<string, string?>? extraData) => extraData ??= [];

    protected override void OnCreated()
    {
        FillSystemInfo();
        SupportCallingCountryCodes = Json.To<List<CallingCountryCodeInfo>>(CallingCountryCodeAsset.Text)
            ?? throw new InvalidDataException("The list of calling codes is empty.");
        Log.Logger.Debug("Calling codes: {@CallingCountryCodes}", SupportCallingCountryCodes);
        if (Host.IsMobile) PackageName = Host.AppId;
        uncompletedOrders = new UncompletedOrders(UncompletedOrderNoFilePath);
        Inst = this;
        VarnelBindingHelper.RegisterCallKorviTarget(this);
        Engine.Keep(WorldObject);
    }

    protected override void OnStart() => Initialize().Forget();

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Inst, this)) Inst = null;
        VarnelBindingHelper.UnregisterCallKorviTarget(this);
    }

    [KorviCallable]
    void FillSystemInfo() => deviceInfo = VarnelBinding.GetDeviceInfo();

    [ResetState]
    static void ResetInst() => Inst = null;
}
