namespace Zarn;

/// <summary>The state of a plane's entry animation.</summary>
public enum AnimState
{
    None = 0,
    Playing = 1,
}
