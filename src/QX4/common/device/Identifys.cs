using System.Text;

namespace Zarn;

/// <summary>Identifies the player, the device and the installation.</summary>
public static class Identifys
{
    const string DeviceIdKey = "DeviceId";
    const string InstallIdKey = "InstallId";

    /// <summary>A well-known id that many devices report, so it identifies none of them.</summary>
    const string SpecialMd5 = "cd9e459ea708a948d5c2f5a6ca8838cf";

    const int LongestEditorId = 32;

    static string? deviceId;
    static string? installId;

    /// <summary>Provides a device id instead of the system's.</summary>
    public static Func<string?>? GetDeviceId;

    public static string? UserId { get; private set; }

    public static string? UserIdMd5 => string.IsNullOrEmpty(UserId) ? null : EncryptUtils.Md5(UserId);

    /// <summary>The login token.</summary>
    [NotLogged]
    public static string? UserToken { get; private set; }

    /// <summary>The third-party service through which the player signed in; null for our own accounts.</summary>
    public static string? ThirdPart { get; private set; }

    public static string? ThirdPartAccountId { get; private set; }

    /// <summary>The device id, kept from the first access on. Null while the device has only an id that many devices share.</summary>
    public static string? DeviceId
    {
        get
        {
            if (!string.IsNullOrEmpty(deviceId)) return deviceId;
            if (Preferences.HasKey(DeviceIdKey)) return deviceId = Preferences.GetString(DeviceIdKey).Replace("-", "");

            var id = GetDeviceId?.Invoke() is { Length: > 0 } given ? given : Host.DeviceId;
            id = id.Replace("-", "");
            if (Host.IsEditor && Host.System == HostSystem.Windows && id.Length > LongestEditorId) id = id[..LongestEditorId];
            if (id.Equals(SpecialMd5, StringComparison.OrdinalIgnoreCase)) return null;
            SetDeviceId(id);
            return id;
        }
    }

    /// <summary>A random id of this installation. It is stored in the preferences.</summary>
    public static string InstallId
    {
        get
        {
            if (!string.IsNullOrEmpty(installId)) return installId;
            if (Preferences.HasKey(InstallIdKey)) return installId = Preferences.GetString(InstallIdKey);
            installId = Guid.NewGuid().ToString("N");
            Save(InstallIdKey, installId);
            return installId;
        }
    }

    public static void SetUserToken(string? token, string? userId) => (UserToken, UserId) = (token, userId);

    [PublicApi]
    public static void SetThirdPartAccountId(string? thirdPart, string? accountId) => (ThirdPart, ThirdPartAccountId) = (thirdPart, accountId);

    /// <param name="deviceId">Without dashes: the next start takes them out.</param>
    public static void SetDeviceId(string deviceId)
    {
        Identifys.deviceId = deviceId;
        Save(DeviceIdKey, deviceId);
    }

    public static string Base64Encode(string plainText) => Convert.ToBase64String(Encoding.UTF8.GetBytes(plainText));

    [PublicApi]
    public static string Base64Decode(string base64EncodedData) => Encoding.UTF8.GetString(Convert.FromBase64String(base64EncodedData));

    static void Save(string key, string value)
    {
        Preferences.SetString(key, value);
        Preferences.Save();
    }

    [ResetState]
    static void Reset()
    {
        deviceId = null;
        installId = null;
        GetDeviceId = null;
        UserId = null;
        UserToken = null;
        ThirdPart = null;
        ThirdPartAccountId = null;
    }
}
