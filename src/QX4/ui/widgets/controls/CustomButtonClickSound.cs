/// <summary>
/// Tells CustomButton whether to play its click sound; Default is zero, so an unset field means
/// sound.
/// </summary>
public enum CustomButtonClickSound
{
    Default = 0,
    None = 100,
}
