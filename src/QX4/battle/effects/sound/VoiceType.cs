namespace Zarn;

/// <summary>Who speaks.</summary>
public enum VoiceType
{
    Common = 0,
    Pilot = 1,
}
