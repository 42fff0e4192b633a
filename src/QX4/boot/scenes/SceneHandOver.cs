namespace Zarn;

/// <summary>Lets a scene's script take over from its component.</summary>
static class SceneHandOver
{
    public static void ToScript(SceneBehaviour component)
    {
        if (component.GetComponent<SimpleSceneBehaviour>().OrNull() is not { } script) return;
        component.Enabled = false;
        script.Enabled = true;
    }
}
