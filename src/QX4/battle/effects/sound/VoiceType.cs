namespace Zarn;

/// <summary>The speaker of a voice.</summary>
public enum VoiceType
{
    Common = 0,
    Pilot = 1,
}
