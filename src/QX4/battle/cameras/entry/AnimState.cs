namespace Zarn;

/// <summary>Whether the player's plane is being shown in.</summary>
public enum AnimState
{
    None = 0,
    Playing = 1,
}
