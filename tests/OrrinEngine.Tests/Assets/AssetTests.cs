/*
 * Checks how content files become assets: the key that follows from a path, the errors for
 * damaged, missing or clashing files, and how long a loaded object lives. The tests put files into
 * the fixture's folder with Write, which opens a new package on it, then load by key and look at
 * Errors.
 */
using System.Runtime.CompilerServices;

namespace OrrinEngine.Tests;

public class AssetTests : ContentFixture
{
    /// <summary>
    /// Folders and file name are joined by underscores, the last extension is dropped and case is
    /// ignored. Below lua the folder itself is left out, dots join the parts and the extension
    /// stays.
    /// </summary>
    [Theory]
    [InlineData("ui_prefab/TargetRect.json", "ui_prefab_TARGETRECT", "TargetRect")]
    [InlineData("ui_sprite/Avatar/Box_1001.png", "ui_sprite_avatar_Box_1001", "Box_1001")]
    [InlineData("lua/battle/BattleManager.lua", "battle.BattleManager.lua", "BattleManager")]
    [InlineData("ui_font/Exo2.OFL.txt", "ui_font_Exo2.OFL", "Exo2.OFL")]
    public void KeysFollowFromFolders(string path, string key, string name)
    {
        Write(path, "text");

        Assert.True(Assets.Has(key));
        var asset = Assets.Load<TextAsset>(key).Asset!;
        Assert.Equal("text", asset.Text);
        Assert.Equal(name, asset.Name);
    }

    [Theory]
    [InlineData("ui/sprite/Soft.png", """{ "components": [{ "is": "Image", "Sprite": "half" }] }""")]
    [InlineData("coat/Flag_Red.jpg", """{ "components": [{ "is": "RawImage", "Texture": "half" }] }""")]
    [InlineData("font/Exo2-SemiBold.ttf", """{ "components": [{ "is": "Text", "Font": "half" }] }""")]
    [InlineData("model/Flag.glb", """{ "template": "half" }""")]
    public void HalfAFileIsOneLineInTheLogHoweverManyNameIt(string original, string template)
    {
        var bytes = File.ReadAllBytes(Path.Combine(ContentFolder.Package, original));
        var name = "half" + Path.GetExtension(original);
        // The first half of a real file keeps its header but breaks off in the data. Both
        // templates must still load, with one error between them.
        File.WriteAllBytes(Path.Combine(Folder, name), bytes[..(bytes.Length / 2)]);
        Write("One.json", template);
        Write("Other.json", template);

        Assert.True(Assets.Load<WorldObject>("One").Asset.Exists());
        Assert.True(Assets.Load<WorldObject>("Other").Asset.Exists());
        Assert.StartsWith($"{name}: ", Assert.Single(Errors));
    }

    [Fact]
    public void OneKeyGivesOneObjectUntilNobodyHoldsIt()
    {
        Write("config/terrain.json", "{}");
        var handle = Assets.Load<TextAsset>("config_terrain");
        Assets.UnloadUnused();
        Assert.Same(handle.Asset, Assets.Load<TextAsset>("config_terrain").Asset);

        handle.Dispose();
        // The changed text shows whether a later load reads the disk again. UnloadUnused keeps the
        // object because this method still refers to it; UnloadAll drops it regardless.
        File.WriteAllText(Path.Combine(Folder, "config/terrain.json"), "[]");
        Assets.UnloadUnused();
        Assert.Same(handle.Asset, Assets.Load<TextAsset>("config_terrain").Asset); // in use here
        Assets.UnloadAll();
        Assert.Equal("[]", Assets.Load<TextAsset>("config_terrain").Asset!.Text);
    }

    [Fact]
    public void AnAssetOfForgottenHandlesIsFreed()
    {
        Write("config/terrain.json", "{}");
        var asset = LoadAndForget();
        Assets.UnloadUnused();
        Assert.False(asset.IsAlive);

        // Inlined, the method could leave a reference in the caller's frame, and the asset would
        // stay alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference LoadAndForget() => new(Assets.Load<TextAsset>("config_terrain").Asset);
    }

    [Fact]
    public void WhatIsMissingOrClashesIsNamedOnce()
    {
        // Both paths give the key config_a_b, and the clash is logged without a load.
        Write("config/a_b.json", "1");
        Write("config/a/b.txt", "2");
        Assert.Contains("config/a_b.json", Assert.Single(Errors));
        Errors.Clear();

        Assert.False(Assets.Load<TextAsset>("config_none").Asset.Exists());
        Assets.Load<TextAsset>("CONFIG_none").Dispose();
        Assert.Contains("config_none", Assert.Single(Errors));
    }
}
