using System.Collections;

namespace Zarn;

/// <summary>The loading scene before a battle.</summary>
public sealed class Level3 : MonoSingleton<Level3>
{
    protected override void Construct()
    {
        Log.Info($"进入 {nameof(Level3)}");
        Loader.CloseHandles();
        if (WorldObject.FindComponent<AppSettings>().OrNull() is { } settings) settings.SetResolution(1);
    }

    protected override void OnStart() => StartRoutine(HandOver());

    protected override void Release() { }

    IEnumerator HandOver()
    {
        SceneHandOver.ToScript(this);
        yield break;
    }
}
