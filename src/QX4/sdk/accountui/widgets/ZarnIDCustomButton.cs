namespace Zarn.ZarnID;

/// <summary>A button whose clicks can be heard.</summary>
public class ZarnIDCustomButton : Button
{
    /// <summary>Runs after every click, also one on a button that is not interactable.</summary>
    public static Action? OnPlaySound;

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        OnPlaySound?.Invoke();
    }

    [ResetState]
    static void Reset() => OnPlaySound = null;
}
