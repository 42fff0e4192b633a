namespace Zarn.GameFramework;

/// <summary>The store that a build is made for.</summary>
public enum Platform
{
    Official = 0,
    AppStore = 1,
    GooglePlay = 2,
    China = 3,
    Amazon = 4,
    Overseas = 5,
}
