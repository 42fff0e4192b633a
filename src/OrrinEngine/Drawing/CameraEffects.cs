using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>Hands a camera's finished picture to the components on its object that want to change it.</summary>
[KeptState("It belongs to the window and its OpenGL context.")]
static class CameraEffects
{
    static readonly List<SceneBehaviour> effects = [];
    static RenderTexture? source;
    static RenderTexture? target;

    public static void Run(GL gl, Camera camera, in View view)
    {
        effects.Clear();
        var components = camera.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is SceneBehaviour { IsOn: true } behaviour && behaviour.Callbacks.Overrides(nameof(SceneBehaviour.OnCameraDrawn)))
                effects.Add(behaviour);

        if (effects.Count == 0) return;
        RenderTexture.Fit(ref source, view.Area.Size);
        RenderTexture.Fit(ref target, view.Area.Size);
        source.CopyFrom(gl, view.Target, view.Area);
        foreach (var effect in effects)
        {
            try
            {
                effect.OnCameraDrawn(source, target);
                (source, target) = (target, source);
            }
            catch (Exception error)
            {
                Log.Exception(error, effect);
            }
        }

        view.Bind(gl);
        FullScreen.Copy(gl, source, null);
    }
}
