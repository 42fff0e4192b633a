/*
 * Checks that Preferences survive saving, reloading, damage and other programs. Values change in
 * memory first; Save brings them to preferences.json in the data folder, and Reload takes them
 * from there again. Many tests write that file themselves through LocalFiles to play a second
 * instance, a broken disk state or a killed save. The constructor resets the engine, so that no
 * test sees the values of the one before.
 */
using System.Diagnostics;

namespace OrrinEngine.Tests;

public class PreferencesTests
{
    public PreferencesTests() => Engine.Reset();

    [Fact]
    public void SavedValuesComeBackWithTheirTypes()
    {
        Preferences.SetInt("int", -3);
        Preferences.SetFloat("float", 1);
        Preferences.SetFloat("fraction", 0.1f);
        Preferences.SetString("text", "5");
        Preferences.SetInt("gone", 1);
        Preferences.DeleteKey("gone");
        Preferences.Save();
        Preferences.SetInt("unsaved", 1);
        Preferences.Reload();

        Assert.Equal((-3, 1f, 0.1f, "5"), (Preferences.GetInt("int"), Preferences.GetFloat("float"), Preferences.GetFloat("fraction"), Preferences.GetString("text")));
        // A value of another type counts as missing: the text "5" is not parsed, so GetInt gives
        // the fallback 9.
        Assert.Equal((9, "x"), (Preferences.GetInt("text", 9), Preferences.GetString("missing", "x")));
        Assert.False(Preferences.HasKey("gone") || Preferences.HasKey("unsaved"));
    }

    [Fact]
    public void TheyAreSavedWhenTheSystemEndsTheProgram()
    {
        if (OperatingSystem.IsWindows()) return;
        var exitCode = Engine.RunHeadless(isRealTime: true, begin: () =>
        {
            // Nothing calls Save here, so the 7 that Reload finds later can only have been written
            // on the way out.
            Preferences.SetInt("plane", 7);
            Process.Start("kill", ["-TERM", $"{Environment.ProcessId}"]);
        });
        Preferences.Reload();
        // 143 is 128 + 15, the usual exit code of a program ended by SIGTERM.
        Assert.Equal((143, 7), (exitCode, Preferences.GetInt("plane")));
    }

    [Fact]
    public void OnlyTheOwnerCanReadThem()
    {
        if (OperatingSystem.IsWindows()) return;
        Preferences.SetString("session", "abc");
        Preferences.Save();

        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(LocalFiles.PathOf("preferences.json")));
        // The folder holds a single file, so no temporary copy with the session in it is left
        // either.
        Assert.Equal("preferences.json", Path.GetFileName(Assert.Single(Directory.GetFiles(Host.DataFolder))));
    }

    [Fact]
    public void EachDamagedFileIsSetAsideUnderANameOfItsOwn()
    {
        // Both rounds share one folder. The second file must not replace the first one set aside,
        // so its name gets a 2. An empty file counts as damaged too.
        foreach (var (text, name) in new[] { ("{\"coins\": 5", "preferences.json.damaged"), ("", "preferences.json.damaged2") })
        {
            LocalFiles.WriteText("preferences.json", text);
            Preferences.Reload();
            Assert.Equal(0, Preferences.GetInt("coins"));
            Preferences.SetInt("coins", 1);
            Preferences.Save();
            Assert.Equal((name, text), (Preferences.DamagedFile, LocalFiles.ReadText(name)));
        }
    }

    [Fact]
    public void WhatCouldNotBeSavedIsSavedLater()
    {
        // A folder in the file's place makes the save fail until it is deleted.
        var inTheWay = Directory.CreateDirectory(LocalFiles.PathOf("preferences.json"));
        Preferences.SetInt("coins", 1);
        Preferences.Save();
        Assert.NotEqual(SaveObstacle.None, Preferences.Obstacle);

        inTheWay.Delete();
        Preferences.Save();
        Assert.Equal(SaveObstacle.None, Preferences.Obstacle);
        Preferences.Reload();
        Assert.Equal(1, Preferences.GetInt("coins"));
    }

    [Fact]
    public void TwoInstancesKeepEachOthersValues()
    {
        LocalFiles.WriteText("preferences.json", """{ "record": 1, "gone": 1 }""");
        Preferences.SetInt("mine", 1);
        Preferences.DeleteKey("gone");
        LocalFiles.WriteText("preferences.json", """{ "record": 2, "gone": 1, "theirs": 1 }""");
        Preferences.Save();
        Preferences.Reload();
        // A save merges only what was changed here into what the file holds now: record keeps the
        // other's 2, gone is deleted although the file still had it, theirs stays and mine is
        // added.
        Assert.Equal([2, 0, 1, 1], ((string[])["record", "gone", "theirs", "mine"]).Select(key => Preferences.GetInt(key)));

        AppState.Update(focused: false, paused: false);
        Assert.Equal(2, Preferences.GetInt("record"));
        LocalFiles.WriteText("preferences.json", """{ "record": 3 }""");
        // Coming back into focus reads the file again, which is how the other instance's 3 gets
        // in.
        AppState.Update(focused: true, paused: false);
        Assert.Equal(3, Preferences.GetInt("record"));
    }

    [Fact]
    public void WhatStaysInMemoryLastsUntilTheProgramsEnd()
    {
        LocalFiles.WriteText("preferences.json", """{ "coins": 5 }""");
        Preferences.StaysInMemory = true;
        Preferences.SetInt("coins", 6);
        // Sync must neither write the 6 nor fetch the 5 again.
        Preferences.Sync();
        Assert.Equal((6, """{ "coins": 5 }"""), (Preferences.GetInt("coins"), LocalFiles.ReadText("preferences.json")));
    }

    [Fact]
    public void ASaveRemovesWhatAKilledSaveLeftBehind()
    {
        var (old, running) = ($"preferences.json.{Guid.NewGuid():N}.new", $"preferences.json.{Guid.NewGuid():N}.new");
        LocalFiles.WriteText(old, "{");
        LocalFiles.WriteText(running, "{");
        File.SetLastWriteTimeUtc(LocalFiles.PathOf(old), DateTime.UtcNow.AddHours(-1));
        // A time ahead of the clock makes this file look as if another instance were still writing
        // it; only the one that is an hour old may go.
        File.SetLastWriteTimeUtc(LocalFiles.PathOf(running), DateTime.UtcNow.AddHours(1));

        Preferences.SetInt("coins", 1);
        Preferences.Save();
        Assert.Equal((false, true), (LocalFiles.Exists(old), LocalFiles.Exists(running)));
    }

    [Fact]
    public void AFileThatCannotBeReadStaysAndStopsNothing()
    {
        LocalFiles.WriteText("preferences.json", """{ "coins": 5 }""");
        using (new FileStream(LocalFiles.PathOf("preferences.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Preferences.SetInt("coins", 1);
            Preferences.Save();
            Assert.Equal((1, SaveObstacle.Other), (Preferences.GetInt("coins"), Preferences.Obstacle));
        }

        // The file can be opened again by now, but its 5 was never read, so a save must still not
        // replace it.
        Preferences.Save();
        Assert.Equal("""{ "coins": 5 }""", LocalFiles.ReadText("preferences.json"));
    }
}
