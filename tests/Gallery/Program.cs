/*
 * Runs the gallery from the command line: it shows a scene, films it, or takes pictures to write,
 * compare or store. A first switch handles the commands that concern all scenes, a second one
 * those that name a scene. All but the list and the usage text end in Open, which creates the
 * window and a GalleryShow and hands that to the chosen action. TakePictures passes each picture
 * to a callback that returns a bool.
 */
using Gallery;

const string usage = """
    Usage: Gallery [SCENE]            shows a scene, by name or number
           Gallery --all FOLDER       writes a picture of each scene
           Gallery --all FOLDER 1/3   the first of three parts, which can be taken side by side
           Gallery SCENE --to FOLDER  writes a picture of one
           Gallery SCENE --film FOLDER PICTURES STEP
                                      writes every STEPth frame, to look at motion
           Gallery --compare FOLDER   writes those that have a stored picture, and fails if one looks different
           Gallery --store            stores them anew
           Gallery SCENE --store      stores one, which is compared from then on
           Gallery --list             names them
    """;

var scenes = GalleryScene.All;

switch (args)
{
    case ["--list"]:
        for (var i = 0; i < scenes.Count; i++) Console.WriteLine($"{i + 1,3}  {scenes[i].Name,-24} {scenes[i].Title}");
        return 0;
    case ["--all", var folder]:
        return TakePictures(scenes, (scene, picture) => Write(scene, picture, folder));
    // The pattern takes a text of exactly three characters, so both numbers have one digit. With
    // 1/3, part - '1' is 0 and scenes 0, 3, 6 and so on are taken; 2/3 takes 1, 4, 7. The parts do
    // not overlap.
    case ["--all", var folder, [var part, '/', var parts]] when char.IsAsciiDigit(part) && parts is > '0' and <= '9':
        return TakePictures(scenes.Where((_, i) => i % (parts - '0') == part - '1'), (scene, picture) => Write(scene, picture, folder));
    case ["--compare", var folder]:
        // Write comes first and returns true, so the new picture is in the folder even when the
        // comparison fails.
        return TakePictures(scenes.Where(StoredPicture.Exists), (scene, picture) => Write(scene, picture, folder) && StoredPicture.Matches(scene, picture, folder));
    case ["--store"]:
        // Renews only pictures that are already stored; a scene joins them through SCENE --store.
        return TakePictures(scenes.Where(StoredPicture.Exists), StoredPicture.Replace);
    case []:
        return Open(show => show.Show(scenes[0]));
}

// There is a first argument here, because the switch above returns for an empty command line.
var wanted = GalleryScene.Find(args[0]);

switch (args)
{
    case [_] when wanted != null:
        return Open(show => show.Show(wanted));
    case [_, "--to", var folder] when wanted != null:
        return TakePictures([wanted], (scene, picture) => Write(scene, picture, folder));
    case [_, "--store"] when wanted != null:
        return TakePictures([wanted], StoredPicture.Replace);
    // Numbers that do not parse and a step below 1 fall through to the usage text.
    case [_, "--film", var folder, var pictures, var step] when wanted != null && int.TryParse(pictures, out var count) && int.TryParse(step, out var every) && every > 0:
        return Open(show => show.StartRoutine(show.Film(wanted, folder, count, every)));
    default:
        // The "or" belongs to the pattern, so the message about an unknown scene needs both: no
        // scene found, and arguments of one of these two forms. Anything else gets the usage text.
        Console.Error.WriteLine(wanted == null && args is [_] or [_, "--to", _] ? $"There is no scene \"{args[0]}\"; --list names them." : usage);
        return 2;
}

int TakePictures(IEnumerable<GalleryScene> wanted, Func<GalleryScene, Texture2D, bool> use) =>
    Open(show => show.StartRoutine(show.TakePictures(wanted, use)));

// Overwrites an earlier picture of the same scene. The constant true lets it serve as the callback
// of TakePictures.
static bool Write(GalleryScene scene, Texture2D picture, string folder)
{
    Directory.CreateDirectory(folder);
    File.WriteAllBytes(Path.Combine(folder, scene.Name + ".png"), picture.EncodePng());
    return true;
}

// Runs the window with a fresh, empty data folder and returns the window's exit code. The folder
// is deleted afterwards, even when the run throws.
int Open(Action<GalleryShow> start)
{
    // Pictures must not depend on what somebody has played on this machine: records, settings, tips already read.
    var data = Directory.CreateTempSubdirectory("qx4-gallery-");
    // Set before the window starts, so that code started by it already finds the temporary folder.
    Environment.SetEnvironmentVariable("QX4_DATAFOLDER", data.FullName); // the setting "dataFolder"
    try
    {
        return Window.Run("Gallery", 1280, 720, () =>
        {
            var show = new WorldObject("Show").AddComponent<GalleryShow>();
            Engine.Keep(show.WorldObject);
            // The scenes must be set before start is called, as that may show one at once.
            show.Scenes = scenes;
            start(show);
        });
    }
    finally
    {
        data.Delete(recursive: true);
    }
}
