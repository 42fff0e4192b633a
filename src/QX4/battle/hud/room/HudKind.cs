namespace Zarn;

/// <summary>What a part of the HUD shows. Each part names the kinds that it must not cover.</summary>
[Flags]
public enum HudKind
{
    /// <summary>Parts that everything else may cover.</summary>
    None = 0,

    Message = 1,
    Panel = 2,

    /// <summary>The whole marker of the unit that the player is locking or has locked.</summary>
    Target = 4,

    /// <summary>The marker of a flag, ship or way point, and the words on that of a landmark.</summary>
    Sign = 8,

    Arrow = 16,

    /// <summary>A unit's name and distance.</summary>
    Label = 32,

    /// <summary>The brackets around an enemy.</summary>
    Enemy = 64,

    /// <summary>The brackets around a friend.</summary>
    Mate = 128,

    /// <summary>The arrow at a missile.</summary>
    Missile = 256,

    /// <summary>Everything above.</summary>
    All = 511,

    /// <summary>The mark that the player steers with. Only panels give way to it.</summary>
    Aim = 512,
}
