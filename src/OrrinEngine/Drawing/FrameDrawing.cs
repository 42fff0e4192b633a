using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The frame's drawing step: all cameras in order, then the last pass. Without a window everything but the pixels happens.</summary>
[KeptState("It belongs to the window and its OpenGL context.")]
static class FrameDrawing
{
    /// <summary>The picture that cameras with effects draw into. The last pass copies it to the window.</summary>
    static RenderTexture? picture;

    static RenderTexture? grabbed;
    static bool isPictureUsed;
    static bool isPictureShown;
    static View? current;

    /// <summary>True if the window's pixels are drawn. A minimised window gets none, but textures still do.</summary>
    static bool IsWindowSeen => Gpu.IsReady && !AppState.IsPaused;

    public static void Run()
    {
        Stage.SortCameras();
        if (Gpu.IsReady) BeginFrame(Gpu.GL);
        else Rehearsal.Finish();
        for (var i = 0; i < Stage.Cameras.Count; i++)
        {
            var camera = Stage.Cameras[i];
            if (IsWindowSeen && !camera.Target.Exists() && !camera.HasEffects) ShowPicture(Gpu.GL);
            Draw(camera);
        }

        if (!IsWindowSeen) return;
        ShowPicture(Gpu.GL);
        DrawOverlay(Gpu.GL);
    }

    /// <summary>Draws one camera. This works while another camera is drawing, too.</summary>
    public static void Draw(Camera camera)
    {
        var (outerCamera, outerView) = (Camera.Current, current);
        Camera.Current = camera;
        try
        {
            var view = camera.WorldToCamera;
            var near = Culling.Collect(camera, view * camera.Projection);
            TellWatchers(camera);
            camera.Queue.Sort();
            if (camera.Target.Exists() ? Gpu.IsReady : IsWindowSeen)
                Draw(Gpu.GL, camera, view, Math.Clamp(near, camera.Near, Math.Max(camera.Near, camera.FarthestNear)));
        }
        finally
        {
            (Camera.Current, current) = (outerCamera, outerView);
            outerView?.Bind(Gpu.GL);
        }
    }

    /// <summary>Draws a texture over a whole render target. This works while a camera is drawing, too.</summary>
    public static void Copy(GL gl, Texture source, RenderTexture target, Material? material)
    {
        WholeOf(target).Bind(gl);
        FullScreen.Copy(gl, source, material);
        current?.Bind(gl);
    }

    /// <summary>Runs a pass that draws into another target with the current camera's view.</summary>
    public static void DrawInto(GL gl, RenderTexture target, DrawPass pass, in DrawContext context)
    {
        var view = current ?? WholeOf(null);
        Clear(gl, target, alpha: 0);
        (view with { Target = target, Area = new Rect(Vector2.Zero, target.Size) }).Bind(gl);
        try
        {
            pass(context);
        }
        finally
        {
            view.Bind(gl);
        }
    }

    /// <summary>A copy of what the current camera has drawn so far.</summary>
    public static RenderTexture Grab(GL gl)
    {
        var view = current ?? WholeOf(null);
        RenderTexture.Fit(ref grabbed, view.Area.Size);
        grabbed.CopyFrom(gl, view.Target, view.Area);
        view.Bind(gl);
        return grabbed;
    }

    static void BeginFrame(GL gl)
    {
        Gpu.FreeReleased();
        (isPictureUsed, isPictureShown) = (false, false);
        Clear(gl, null);
    }

    /// <summary>The picture in this frame's size, black at first.</summary>
    static RenderTexture TakePicture(GL gl)
    {
        if (isPictureUsed) return picture!;
        isPictureUsed = true;
        var size = Vector2.Max(Vector2.One, Screen.Size * Quality.Current.RenderScale * Screen.RenderScale);
        RenderTexture.Fit(ref picture, size, depth: true, Quality.Current.Samples);
        Clear(gl, picture);
        return picture;
    }

    static void Clear(GL gl, RenderTexture? target, float alpha = 1)
    {
        View.BindTarget(gl, target);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, alpha);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>Calls <see cref="SceneBehaviour.OnWillDraw"/> on the components whose renderers the camera sees. They may still move their objects.</summary>
    static void TellWatchers(Camera camera)
    {
        var watchers = Stage.Watchers;
        for (var i = 0; i < watchers.Count; i++)
        {
            var renderer = watchers[i].GetComponent<Renderer>();
            if (renderer.Exists() && renderer.WasSeenBy(camera)) Callback.Run(watchers[i], static b => b.OnWillDraw());
        }
    }

    static void Draw(GL gl, Camera camera, in Matrix4x4 worldToCamera, float near)
    {
        var view = MakeView(gl, camera, worldToCamera, near);
        current = view;
        view.Bind(gl);
        view.Clear(gl, camera.ClearMode, camera.BackgroundColor);
        var place = camera.Queue.Draw(view.Context, 0, RenderQueue.LastOpaque);
        if (camera.ClearMode == ClearMode.Sky) FullScreen.DrawSky(gl, view.Context.ViewProjection);
        SoftSprites.Batch.Begin(view.Context);
        place = camera.Queue.Draw(view.Context, place, RenderQueue.Sprites);
        SoftSprites.Draw(view.Context);
        camera.Queue.Draw(view.Context, place, int.MaxValue);
        if (!IsDirect(camera)) Rehearsal.Run(view.Context);
        Canvas.DrawInWorld(camera, view.Context);
        if (IsDirect(camera)) Canvas.DrawAll(camera, view.Context);
        camera.DrawBeforeEffects(view.Context);
        CameraEffects.Run(gl, camera, view);
    }

    static View MakeView(GL gl, Camera camera, in Matrix4x4 worldToCamera, float near)
    {
        var isDirect = IsDirect(camera);
        var target = isDirect ? camera.Target.OrNull() : TakePicture(gl);
        var scale = isDirect ? Vector2.One : target!.Size / Screen.Size;
        var area = new Rect(camera.PixelRect.Min * scale, camera.PixelRect.Size * scale);
        var viewProjection = worldToCamera * camera.ProjectionFrom(near);
        var pixel = 2 * MathF.Tan(camera.FieldOfView * Mathx.DegToRad / 2) / area.Height;
        var context = new DrawContext(viewProjection, camera.Transform.Position, area.Size, pixel);
        return new View(target, area, new FrameValues(context, worldToCamera), context, camera.InvertCulling);
    }

    /// <summary>True if a camera draws straight to where its picture is shown, without the last pass.</summary>
    static bool IsDirect(Camera camera) => camera.Target.Exists() || !camera.HasEffects || isPictureShown;

    static void ShowPicture(GL gl)
    {
        if (isPictureShown) return;
        isPictureShown = true;
        if (!isPictureUsed) return;
        WholeOf(null).Bind(gl);
        FullScreen.Finish(gl, picture!);
        DrawInterfaces(gl);
    }

    /// <summary>Draws the canvases of cameras with effects. They come after the effects and so stay sharp.</summary>
    static void DrawInterfaces(GL gl)
    {
        foreach (var camera in Stage.Cameras)
        {
            if (!camera.HasEffects || camera.Target.Exists() || !Canvas.IsSeenBy(camera)) continue;
            var view = MakeView(gl, camera, camera.WorldToCamera, camera.Near);
            view.Bind(gl);
            Canvas.DrawAll(camera, view.Context);
        }
    }

    static void DrawOverlay(GL gl)
    {
        if (!Camera.HasOverlay && !Canvas.IsSeenBy(null)) return;
        var view = WholeOf(null);
        view.Bind(gl);
        Canvas.DrawAll(null, view.Context);
        Camera.DrawOverlay(view.Context);
    }

    /// <summary>A view of a whole target, or of the window, in pixel coordinates.</summary>
    static View WholeOf(RenderTexture? target)
    {
        var size = target.OrNull()?.Size ?? Screen.Size;
        var toClip = Matrix4x4.CreateScale(2 / size.X, 2 / size.Y, 1) * Matrix4x4.CreateTranslation(-1, -1, 0);
        var context = new DrawContext(toClip, Vector3.Zero, size, pixel: 1);
        return new View(target, new Rect(Vector2.Zero, size), new FrameValues(context, Matrix4x4.Identity), context, IsMirrored: false);
    }
}
