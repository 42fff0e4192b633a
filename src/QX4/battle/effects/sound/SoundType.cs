namespace Zarn;

/// <summary>The purpose of a unit's sound. Its name is the suffix of the key in the sound table.</summary>
public enum SoundType
{
    fire = 0,
    die = 1,
    expl = 2,
    bomb = 3,
    come = 4,
    build = 5,
}
