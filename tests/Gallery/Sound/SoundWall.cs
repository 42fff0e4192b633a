/*
 * Shows each sound file of the package as a tile with its spectrogram, and plays the clip whose
 * tile is clicked. OnCreated starts the routine AddTiles, which loads the clips, hands each to
 * Draw on a pool thread and adds the tiles in order of file name as the drawings finish. Draw also
 * saves what it rendered as a wave file in a temporary folder. The list of tiles joins the two
 * halves: AddTile appends to it, and OnUpdate searches it for the pointer.
 */
using System.Collections;
using Gallery.Interface;

namespace Gallery.Sound;

/// <summary>Fills the screen with pictures of sounds and plays the one that is clicked.</summary>
sealed class SoundWall : SceneBehaviour
{
    const int Columns = 10;
    const int TileWidth = 190, TileHeight = 150, PictureWidth = 184, PictureHeight = 118, Moments = PictureWidth / 2;

    readonly List<(RectTransform Place, AudioClip Clip)> tiles = [];
    readonly string folder = Path.Combine(Path.GetTempPath(), "gallery-sounds");
    AudioSource source = null!;

    protected override void OnCreated()
    {
        source = WorldObject.AddComponent<AudioSource>();
        source.Positioned = false;
        Directory.CreateDirectory(folder);
        StartRoutine(AddTiles(Look.AddCanvas(GetComponent<Camera>()!).Transform));
    }

    protected override void OnUpdate()
    {
        if (!Input.WasPressed(MouseButton.Left)) return;
        var clicked = tiles.Find(tile => tile.Place.ContainsScreenPoint(Input.PointerPosition, GetComponent<Camera>()));
        source.Stop();
        source.PlayOneShot(clicked.Clip);
    }

    IEnumerator AddTiles(Transform canvas)
    {
        canvas.Image(null, Look.Dark, Look.Middle, 0, 0, 0, 0);
        var clips = Directory.GetFiles(Path.Combine(ContentFolder.Package, "audio"), "*.ogg")
            .Order(StringComparer.Ordinal)
            .Select(file => Assets.Load<AudioClip>($"audio_{Path.GetFileNameWithoutExtension(file)}").Asset!);
        // ToList starts all the drawings before the first is waited for. Without it, each would
        // start only after the tile before it was added.
        foreach (var (clip, drawing) in clips.Select(clip => (clip, Task.Run(() => Draw(clip)))).ToList())
        {
            yield return drawing;
            AddTile(canvas, clip, drawing.Result);
        }

        Log.Info($"{tiles.Count} sounds are in {folder}.");
    }

    async Task<Color32[]> Draw(AudioClip clip)
    {
        var heard = await Recording.Of(clip);
        Recording.Save(Path.Combine(folder, clip.Name + ".wav"), heard);
        return Spectrogram.Draw(heard, Moments, PictureHeight);
    }

    void AddTile(Transform canvas, AudioClip clip, Color32[] pixels)
    {
        // The number of tiles so far is the place of the next: with 23 there, row 2 and column 3
        // give x = 580 and y = -310.
        var (row, column) = Math.DivRem(tiles.Count, Columns);
        var tile = canvas.Area(Look.TopLeft, 10 + column * TileWidth, -10 - row * TileHeight, PictureWidth, TileHeight);
        var picture = tile.Area(Look.TopLeft, 0, 0, PictureWidth, PictureHeight).WorldObject.AddComponent<RawImage>();
        picture.Texture = new Texture2D(Moments, PictureHeight, pixels);
        tile.Label(clip.Name, 14, Look.Muted, Look.BottomLeft, 2, 8);
        tile.Label($"{clip.Length:0.0} s", 14, Look.Ink, Look.TopRight, -4, -2);
        tiles.Add((tile, clip));
    }
}
