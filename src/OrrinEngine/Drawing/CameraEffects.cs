using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>Hands a camera's finished picture to the components on its object that want to change it.</summary>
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
        Fit(ref source, view.Area);
        Fit(ref target, view.Area);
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

    static void Fit([System.Diagnostics.CodeAnalysis.NotNull] ref RenderTexture? texture, Rect area)
    {
        var (width, height) = ((int)area.Width, (int)area.Height);
        if (texture.Exists() && texture.Width == width && texture.Height == height) return;
        Engine.DestroyNow(texture);
        texture = new RenderTexture(width, height, depth: false);
    }
}
