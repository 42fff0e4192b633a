/*
 * Times up to 0.1 seconds change nothing, since the twin waits for the longer of both thresholds.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaLongPressBinding"/>.</summary>
public class LuaLongPressBinding : LuaBindingBase
{
    [Stored] public float minLongPressTime;

    protected override Type TwinType => typeof(VistaLongPressBinding);

    protected override void OnDestroyed() => GetComponent<EventTrigger>().OrNull()?.Clear();
}
