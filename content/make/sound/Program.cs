using System.Diagnostics;
using SoundMaker;

// SoundMaker [--font FILE] [part of a name …]: makes all sounds of content/package, or only those, measures each finished file,
// and ends with code 1 if one is faulty.
var names = args.ToList();
if (names is ["--font", var font, ..])
{
    SoundFont.File = font;
    names.RemoveRange(0, 2);
}

var all = new[]
{
    Engines.Clips(), Air.Clips(), Weapons.Clips(), Explosions.Clips(), Cockpit.Clips(), Voice.Clips(), Interface.Clips(), MusicHangar.Clips(),
    MusicBattle.Clips(), Voice.PilotClips(),
}.SelectMany(clips => clips).ToList();
var wanted = all.Where(clip => names.Count == 0 || names.Exists(clip.Name.Contains)).ToList();
var made = new Measured[wanted.Count];
var watch = Stopwatch.StartNew();

// The longest first, so that no core waits for the music at the end.
Parallel.ForEach(wanted.OrderByDescending(clip => clip.Name.StartsWith("music")), clip =>
{
    var file = Workshop.Make(clip, Places.Sounds, all.IndexOf(clip) + 1);
    made[wanted.IndexOf(clip)] = file;
    Console.WriteLine(
        $"{clip.Name,-28} {file.Seconds,6:0.00} s {file.Loudness,6:0.0} LUFS  peak {file.Peak,5:0.0} dB {file.Bytes / 1024,5} KB  {file.Fault}");
});

var faults = made.Count(file => file.Fault != "");
Console.WriteLine($"{made.Length} files, {made.Sum(file => file.Bytes) / 1048576.0:0.0} MB, {faults} faulty, {watch.Elapsed.TotalSeconds:0} s");
if (names.Count == 0) Readme.Update(Places.Readme, made);
return faults == 0 ? 0 : 1;
