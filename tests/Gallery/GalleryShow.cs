using System.Collections;
using Zarn;
using Zarn.QX4;

namespace Gallery;

/// <summary>Shows one scene after the other: by Page Up and Page Down, or by itself to take their pictures.</summary>
sealed class GalleryShow : SceneBehaviour
{
    int current;

    public IReadOnlyList<GalleryScene> Scenes { get; set; } = [];

    public void Show(GalleryScene scene)
    {
        EndLastScene();
        Lighting.Reset();
        Rng.Seed(0); // so that its picture is the same each time
        LookRandom.Reset();
        current = Scenes.ToList().IndexOf(scene);
        Window.Title = $"{scene.Title} ({current + 1} of {Scenes.Count}; Page Up, Page Down)";
        scene.Build();
        Assets.UnloadUnused();
    }

    /// <summary>Takes a picture of each scene, then ends the program. A scene that fails is logged and left out.</summary>
    /// <param name="use">Returns false to have the program fail in the end.</param>
    public IEnumerator TakePictures(IEnumerable<GalleryScene> wanted, Func<GalleryScene, Texture2D, bool> use)
    {
        Window.FrameSeconds = 1 / 60.0;
        var exitCode = 0;
        foreach (var scene in wanted)
        {
            try
            {
                Show(scene);
            }
            catch (Exception error)
            {
                Log.Exception(error, this);
                exitCode = 1;
                continue;
            }

            yield return new WaitSeconds(scene.SecondsToPicture);
            yield return Wait.EndOfFrame;
            if (!use(scene, Screen.Capture())) exitCode = 1;
        }

        Engine.Quit(exitCode);
    }

    /// <summary>Writes every so many frames of a scene as numbered pictures, as they would follow each other at full speed.</summary>
    public IEnumerator Film(GalleryScene scene, string folder, int pictures, int step)
    {
        Directory.CreateDirectory(folder);
        Window.FrameSeconds = 1 / 60.0;
        Show(scene);
        yield return new WaitSeconds(scene.SecondsToPicture);
        for (var frame = 0; frame < pictures * step; frame++)
        {
            yield return Wait.EndOfFrame;
            if (frame % step == 0)
                File.WriteAllBytes(Path.Combine(folder, $"{scene.Name}-{frame / step:000}.png"), Screen.Capture().EncodePng());
        }

        Engine.Quit();
    }

    protected override void OnUpdate()
    {
        var step = (Input.WasPressed(Key.PageDown) ? 1 : 0) - (Input.WasPressed(Key.PageUp) ? 1 : 0);
        if (step != 0) Show(Scenes[(current + step + Scenes.Count) % Scenes.Count]);
    }

    /// <summary>
    /// Destroys the managers and scripts that outlive scene changes too. With those of another scene, a battle's manager
    /// would load its whole terrain, and a missing script would show only when the scene is picked alone.
    /// </summary>
    void EndLastScene()
    {
        foreach (var scene in OrrinEngine.Scenes.All.ToArray().Reverse())
            foreach (var root in scene.Roots.ToArray())
                if (root != WorldObject)
                    Engine.DestroyNow(root);

        BattleContext.ClearWhenLeaveBattlefield();
        RoomClient.IsOffline = false;
        BattleContext.GameMode = default;
        BattleContext.TerrainName = default;
        BattleContext.TerrainConfig = new TerrainConfigItem();
    }
}
