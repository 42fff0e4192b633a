namespace Zarn.ZarnID;

/// <summary>A button that plays a sound when it is clicked.</summary>
[PublicApi]
public class ZarnIDCustomButton : Button
{
    /// <summary>Runs after every click, even if the button is disabled.</summary>
    public static Action? OnPlaySound;

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        OnPlaySound?.Invoke();
    }

    [ResetState]
    static void Reset() => OnPlaySound = null;
}
