namespace Zarn;

/// <summary>What a unit's sound is for. The name ends the key of that variant in the sound table.</summary>
public enum SoundType
{
    fire = 0,
    die = 1,
    expl = 2,
    bomb = 3,
    come = 4,
    build = 5,
}
