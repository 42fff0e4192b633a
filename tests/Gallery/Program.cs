using Gallery;

const string usage = """
    Usage: Gallery [SCENE]            shows a scene, by name or number
           Gallery --all FOLDER       writes a picture of each scene
           Gallery SCENE --to FOLDER  writes a picture of one
           Gallery SCENE --film FOLDER PICTURES STEP
                                      writes every STEPth frame, to look at motion
           Gallery --list             names them
    """;

var scenes = GalleryScene.All;

switch (args)
{
    case ["--list"]:
        for (var i = 0; i < scenes.Count; i++) Console.WriteLine($"{i + 1,3}  {scenes[i].Name,-24} {scenes[i].Title}");
        return 0;
    case ["--all", var folder]:
        return Open(show => show.StartRoutine(show.TakePictures(scenes, folder)));
    case []:
        return Open(show => show.Show(scenes[0]));
}

var wanted = GalleryScene.Find(args[0]);

switch (args)
{
    case [_] when wanted != null:
        return Open(show => show.Show(wanted));
    case [_, "--to", var folder] when wanted != null:
        return Open(show => show.StartRoutine(show.TakePictures([wanted], folder)));
    case [_, "--film", var folder, var pictures, var step] when wanted != null && int.TryParse(pictures, out var count) && int.TryParse(step, out var every) && every > 0:
        return Open(show => show.StartRoutine(show.Film(wanted, folder, count, every)));
    default:
        Console.Error.WriteLine(wanted == null && args is [_] or [_, "--to", _] ? $"There is no scene \"{args[0]}\"; --list names them." : usage);
        return 2;
}

int Open(Action<GalleryShow> start) => Window.Run("Gallery", 1280, 720, () =>
{
    var show = new WorldObject("Show").AddComponent<GalleryShow>();
    Engine.Keep(show.WorldObject);
    show.Scenes = scenes;
    start(show);
});
