namespace Zarn;

/// <summary>The quality class of a plane, from B up to X.</summary>
public enum PlaneCategory
{
    None = 0,
    B = 1,
    A = 2,
    S = 3,
    X = 4,
}
