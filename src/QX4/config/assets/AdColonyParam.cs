/*
 * Holds the video ad ids and picks those for the running device. AppID and ZoonId both go through
 * Choose, which checks the system first and the platform only on Android. Other systems get an
 * empty text, while an id that was not set comes back as null.
 */
using Zarn.GameFramework;

namespace Zarn;

/// <summary>Settings for video ads.</summary>
public class AdColonyParam
{
    [Stored] string? _amazonAppId;
    [Stored] string? _amazonZoonId;
    [Stored] string? _androidAppId;
    [Stored] string? _androidZoonId;
    [Stored] string? _iOSAppId;
    [Stored] string? _iOSZoonId;
    [Stored] public int ShowCountPerDay = 10;

    [PublicApi]
    public string? AppID => Choose(_amazonAppId, _androidAppId, _iOSAppId);

    [PublicApi] public string? ZoonId => Choose(_amazonZoonId, _androidZoonId, _iOSZoonId);

    static string? Choose(string? amazon, string? android, string? iOS) => Host.System switch
    {
        HostSystem.Android => GameConfig.Platform == Platform.Amazon ? amazon : android,
        HostSystem.IOS => iOS,
        _ => "",
    };
}
