using Zarn;

/// <summary>Images, ray casts and animation clips for scripts.</summary>
public static class Extensionstatic
{
    /// <summary>Types that scripts receive in callbacks and need to name.</summary>
    public static readonly List<Type> lua_call_cs_list =
        [typeof(PointerEvent), typeof(RayHit), typeof(Scene), typeof(JsonRPCResult), typeof(LuaTable), typeof(IDictionary<,>)];

    /// <summary>Finds the first hit of a ray of unlimited length.</summary>
    public static bool RayFunction(Ray ray, out RayHit hitInfo) => Physics.Raycast(ray, out hitInfo);

    /// <summary>Decodes an image file.</summary>
    public static Texture2D LoadImage(byte[] bytes) => Texture2D.Read(bytes);

    /// <param name="bol">Not used. True asks to free the pixels after the upload, but textures always keep them.</param>
    /// <inheritdoc cref="LoadImage"/>
    public static Texture2D LoadImageWithTwo(byte[] bytes, bool bol) => LoadImage(bytes);

    /// <summary>Saves a screenshot to the data folder. The returned texture is destroyed after this frame.</summary>
    [Obsolete("Use Screen.Capture.")]
    public static Texture2D SavePngWithTexture2D(string path)
    {
        var picture = Screen.Capture();
        LocalFiles.Write(path, picture.EncodePng());
        Engine.Destroy(picture);
        return picture;
    }

    /// <summary>Formats a text with placeholders such as "{0}".</summary>
    public static string StringFormat(string format, params object?[] args) => string.Format(format, args);

    /// <summary>Plays a clip and calls back at its end. The scene needs a <see cref="Coroutine_Runner"/>.</summary>
    /// <param name="useTimeScale">False plays the clip in real time, even during a pause.</param>
    public static void AnimationPlayCallThreeMeth(ClipPlayer animation, string clipName, bool useTimeScale, Action callback)
    {
        ArgumentNullException.ThrowIfNull(callback);
        var host = WorldObject.FindComponent<Coroutine_Runner>();
        if (!host.Exists()) throw new InvalidOperationException($"There is no {nameof(Coroutine_Runner)} in the scene to play \"{clipName}\".");
        host.StartRoutine(animation.Play(clipName, useTimeScale, callback));
    }
}
