namespace Zarn;

/// <summary>The phases of the <see cref="MissileWarning"/> banner.</summary>
public enum WarningState
{
    Wait = 0,
    Fadein = 1,
    Sustain = 2,
    Fadeout = 3,
}
