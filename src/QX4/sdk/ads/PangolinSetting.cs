namespace Zarn;

/// <summary>Reads the account from the Android manifest. Each value has a prefix there, so that numbers stay texts.</summary>
public class PangolinSetting : DataAsset
{
    [Stored] public string MediaId = "";
    [Stored] public string AppName = "";
    [Stored] public string AppId = "";

    /// <summary>The manifest writes a prefix before each value, so that numbers stay texts.</summary>
    public static PangolinSetting OfManifest() => new() { MediaId = Read("MediaId"), AppName = Read("AppName"), AppId = Read("AppId") };

    static string Read(string name) => (Android.GetMetaData($"Pangolin_{name}") ?? "").Replace("Pangolin_", "");
}
