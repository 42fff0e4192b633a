namespace Zarn.GameFramework;

public enum ServerRegion
{
    None = -1,
    Global = 0,
    China = 1,
}
