using Raylib_cs;

namespace OrrinEngine;

/// <summary>Puts a logo into the new window. It draws with Raylib, because the engine's own renderer needs a second or two to start.</summary>
static class SplashScreen
{
    /// <summary>The window manager's first resize wipes the picture, so it is drawn until that has usually arrived.</summary>
    const int Frames = 4;

    /// <summary>The window height, in pixels, at which the logo has its own size.</summary>
    const float FullHeight = 1080;

    static readonly Raylib_cs.Color background = new(8, 20, 32, 255);

    public static void Show(string pngFile)
    {
        var image = Raylib.LoadImageFromMemory(".png", File.ReadAllBytes(pngFile)); // on Windows, LoadTexture can't open every path
        var logo = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        Raylib.SetTextureFilter(logo, Raylib_cs.TextureFilter.Bilinear);
        for (var frame = 0; frame < Frames; frame++)
        {
            var window = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            var scale = window.Y / FullHeight;
            Raylib.BeginDrawing();
            Raylib.ClearBackground(background);
            Raylib.DrawTextureEx(logo, (window - new Vector2(logo.Width, logo.Height) * scale) / 2, 0, scale, Raylib_cs.Color.White);
            Raylib.EndDrawing();
        }

        Raylib.UnloadTexture(logo);
    }
}
