// Bakes everything about a landscape that takes long to compute, and writes it into the content package.
// Without arguments: all parts of the landscape "Island". Otherwise its name, then the parts wanted.
using System.Diagnostics;
using LandscapeMaker;
using StbImageWriteSharp;

string[] parts = ["ground", "sky", "shared"];
var name = args.Length > 0 ? args[0] : "Island";
// Order and repeats of the arguments don't matter: a part runs once at most, in the order below.
var wanted = args.Length > 1 ? args[1..] : parts;
using var handle = Assets.Load<LandscapeSettings>($"landscape_{name}");
// A missing landscape and an unknown part both stop here, before a folder or picture is written.
if (!handle.Asset.Exists() || wanted.Except(parts).Any())
{
    Console.Error.WriteLine($"Usage: landscape [name of a file in content/package/landscape] [{string.Join("] [", parts)}]");
    return 2;
}

var settings = handle.Asset;
var folder = Path.Combine(ContentFolder.Package, "landscape");
// Creates the parent folder as well, which the shared pictures need.
var own = Directory.CreateDirectory(Path.Combine(folder, name)).FullName;
if (wanted.Contains("ground")) Time("Ground", BakeGround);
if (wanted.Contains("sky")) Time("Sky", () => new SkyPainter(settings).Paint().SavePng(Path.Combine(own, "Sky.png")));
if (wanted.Contains("shared")) Time("Shared pictures", BakeShared);
return 0;

void BakeGround()
{
    var site = Site.Of(settings);
    var land = site.ShapeLand();
    var clouds = CloudField.Scatter(settings);
    var light = new LandscapeMaker.Light(settings, land, clouds);
    var houses = site.Build(land);
    var painter = new GroundPainter(settings, land, light, site, new Footprints(settings, houses, site.FlatRoof));
    // The order matters: Paint fills the heights from which Shine takes its slopes, and the alpha
    // in which Forest finds crowns. The trees must be known before their shadows, and Shine
    // replaces the colours with lit ones, so a second call would light them twice.
    var ground = painter.Paint();
    var trees = Forest.Plant(land, ground, settings.GroundPixels);
    painter.Shine(ground, new TreeShadows(settings, land, trees));

    using (var file = File.Create(Path.Combine(own, "Shape.land")))
        new LandscapeShape(land, houses, trees, clouds).Write(file);
    GroundFiles.Save(ground, settings.GroundPixels, own);
    painter.PaintSea().SavePng(Path.Combine(own, "Sea.png"));
}

void BakeShared()
{
    // Alpha must be asked for, because SavePng leaves it out by default. The pictures go beside
    // the landscapes' own folders, so baking them under another name writes the same files.
    WaveTile.Paint().SavePng(Path.Combine(folder, "Waves.png"), ColorComponents.RedGreenBlueAlpha);
    DetailTile.Paint().SavePng(Path.Combine(folder, "Detail.png"), ColorComponents.RedGreenBlueAlpha);
    new SpritePainter().Paint().SavePng(Path.Combine(folder, "Sprites.png"), ColorComponents.RedGreenBlueAlpha);
}

static void Time(string what, Action work)
{
    // The work runs to its end before the time is printed; if it throws, no time appears.
    var watch = Stopwatch.StartNew();
    work();
    Console.WriteLine($"{what}: {watch.Elapsed.TotalSeconds:0.0} s");
}
