namespace Zarn.GameFramework;

/// <summary>The store for which a build is made.</summary>
public enum Platform
{
    Official = 0,
    AppStore = 1,
    GooglePlay = 2,
    China = 3,
    Amazon = 4,
    Overseas = 5,
}
