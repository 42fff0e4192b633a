namespace OrrinEngine.Tests;

public class TemplateTests : ContentFixture
{
    [Fact]
    public void ATemplateIsReadAsItIsWritten()
    {
        Write("config/Slots.json", """{ "is": "SlotData", "Names": { "left": 1 } }""");
        Write("ui_prefab/Bar.json", """
            { "components": [{ "is": "RectTransform" }], "children": [{ "name": "Fill", "components": [{ "is": "Part" }] }] }
            """);
        Write("ui_prefab/Marker.json", """
            {
              "name": "Marker", // as its file
              "tag": "Enemy",
              "components": [
                { "is": "RectTransform", "size": [96, 48], "anchormin": [0, 0] },
                {
                  "is": "Part", "enabled": false, "Text": "Target", "Distances": [6000, 2.5], "Mood": "angry",
                  "Curve": [[0, 0, 2, 2], [1, 1]], "Spot": { "Place": [1, 2, 3], "Owner": "@Bar/Fill" },
                  "Label": "@Bar/Fill", "Root": "@", "Data": "config_slots", "Other": "ui_prefab_Bar"
                }
              ],
              "children": [
                { "template": "ui_prefab_Bar", "name": "Bar", "set": { "RectTransform.position": [0, -60], "Fill/Part.text": "full" } },
              ]
            }
            """);

        var marker = Assets.Load<WorldObject>("ui_prefab_marker").Asset!;
        Assert.Empty(Errors);
        Assert.Equal(("Marker", "Enemy"), (marker.Name, marker.Tag));
        var rect = (RectTransform)marker.Transform;
        Assert.Equal((new Vector2(96, 48), Vector2.Zero), (rect.SizeDelta, rect.AnchorMin));

        var bar = (RectTransform)rect.Child(0);
        Assert.Equal(("Bar", new Vector2(0, -60)), (bar.Name, bar.AnchoredPosition));
        var fill = bar.Child(0).GetComponent<Part>()!;
        Assert.Equal("full", fill.Text);

        var part = marker.GetComponent<Part>()!;
        Assert.False(part.Enabled);
        Assert.Equal((Mood.Angry, 2.5f), (part.Mood, part.Distances[1]));
        Assert.Equal(0.75f, part.Curve!.Evaluate(0.5f), 3);
        Assert.Equal((new Vector3(1, 2, 3), fill.WorldObject), (part.Spot.Place, part.Spot.Owner));
        Assert.Same(fill, part.Label);
        Assert.Same(marker, part.Root);
        Assert.Equal(1, part.Data!.Names["left"]);
        Assert.Same(Assets.Load<WorldObject>("ui_prefab_Bar").Asset, part.Other);
        Assert.Equal(1, part.Validations);

        var copy = Engine.Instantiate(part);
        Assert.Same(copy.WorldObject, copy.Root);
        Assert.Same(copy.Transform.Child(0).Child(0).WorldObject, copy.Spot.Owner);
        Assert.Equal((0, new Vector2(96, 48)), (copy.Validations, ((RectTransform)copy.Transform).SizeDelta));
    }

    [Theory]
    [InlineData("""{ "components": [ { "is": "Part" "Text": 1 } ] }""", 1)]
    [InlineData("{\n \"components\": [\n { \"is\": \"Prat\" } ] }", 3)]
    [InlineData("{\n \"components\": [ { \"is\": \"Part\",\n \"Txet\": \"\" } ] }", 3)]
    [InlineData("{\n \"components\": [ { \"is\": \"Part\",\n \"Text\": 5 } ] }", 3)]
    [InlineData("{\n \"components\": [ { \"is\": \"Part\",\n \"Mood\": \"sad\" } ] }", 3)]
    [InlineData("{\n \"components\": [ { \"is\": \"Part\", \"Distances\": [1,\n true] } ] }", 3)]
    [InlineData("{\n \"components\": [ { \"is\": \"Part\",\n \"Label\": \"@Nobody\" } ] }", 3)]
    [InlineData("{\n \"components\": [ { \"is\": \"Part\",\n \"Data\": \"config_none\" } ] }", 3)]
    [InlineData("{\n \"childs\": [] }", 2)]
    [InlineData("{\n \"children\": \"Label\" }", 2)]
    [InlineData("{ \"children\": [\n \"Label\" ] }", 2)]
    [InlineData("{\n \"components\": { \"is\": \"Part\" } }", 2)]
    [InlineData("{ \"children\": [],\n \"children\": [] }", 2)]
    [InlineData("{ \"components\": [ { \"is\": \"Part\", \"Text\": \"a\",\n \"Text\": \"b\" } ] }", 2)]
    [InlineData("{ \"components\": [ { \"is\": \"RectTransform\",\n \"size\": [100, 2000000000] } ] }", 2)]
    [InlineData("{ \"components\": [ { \"is\": \"LayoutElement\",\n \"preferredHeight\": 2000000000 } ] }", 2)]
    [InlineData("{ \"components\": [ { \"is\": \"Text\",\n \"size\": 1e30 } ] }", 2)]
    [InlineData("{ \"components\": [ { \"is\": \"Text\",\n \"size\": 50000 } ] }", 2)]
    [InlineData("[]", 1)]
    [InlineData("{ \"children\": [ { \"template\": \"ui_none\" } ] }", 1)]
    public void AMistakeIsNamedWithItsLine(string text, int line)
    {
        Write("ui_prefab/Broken.json", text);
        Assets.Load<WorldObject>("ui_prefab_Broken").Dispose();
        Assets.Load<WorldObject>("ui_prefab_Broken").Dispose();
        Assert.StartsWith($"ui_prefab/Broken.json:{line}: ", Assert.Single(Errors));
    }

    [Fact]
    public void TheCheckNamesEveryMistakeOfEveryFile()
    {
        Write("ui_prefab/Good.json", """{ "layer": "UI", "components": [{ "is": "Camera", "CullingMask": ["UI", "Water"] }] }""");
        Write("ui_prefab/Bad.json", "{\n \"layer\": \"IU\",\n \"components\": [\n { \"is\": \"Part\", \"Text\": 1,\n \"Mood\": 2 } ] }");
        Write("ui_prefab/Typo.json", "{\n \"compnents\": [{ \"is\": \"Part\" }] }");
        Write("config/table.json", "{ \"is it\": \n true false }");
        Write("model/Broken.glb", "no model");
        Write("lua/page/Broken.lua", "function show()\nreturn = 1 end");

        var found = ContentCheck.Find("package", Assets.Package.Active).Select(mistake => (Path.GetFileName(mistake.File), mistake.Line));
        Assert.Equal([("table.json", 2), ("Broken.lua", 2), ("Broken.glb", 0), ("Bad.json", 2), ("Bad.json", 4), ("Bad.json", 5), ("Typo.json", 2)], found);
    }

    [Fact]
    public void AScenesObjectsFindEachOther()
    {
        Write("scene/Level2.json", """
            {
              "children": [
                { "name": "Hud", "children": [{ "name": "Title", "components": [{ "is": "Part" }] }] },
                { "name": "Logic", "components": [{ "is": "Transform", "position": [1, 2, 3], "rotation": [0, 90, 0] }, { "is": "Part", "Label": "@Hud/Title" }] }
              ]
            }
            """);
        Scenes.Load("scene_Level2");
        Engine.Step();

        Assert.Equal("Level2", Scenes.Active.Name);
        var logic = WorldObject.Find("Logic")!;
        Assert.Equal("Title", logic.GetComponent<Part>()!.Label!.Name);
        Assert.Equal(1, logic.Transform.Forward.X, 5);
        Assert.Empty(Errors);
    }

    enum Mood
    {
        Calm,
        Angry,
    }

    struct Spot
    {
        [Stored] public Vector3 Place;
        [Stored] public WorldObject? Owner;
    }

    sealed class SlotData : DataAsset
    {
        [Stored] public Dictionary<string, int> Names = [];
    }

    sealed class Part : SceneBehaviour
    {
        [Stored] public string Text = "";
        [Stored] public float[] Distances = [];
        [Stored] public Mood Mood;
        [Stored] public AnimationCurve? Curve;
        [Stored] public Spot Spot;
        [Stored] public Part? Label;
        [Stored] public WorldObject? Root;
        [Stored] public WorldObject? Other;
        [Stored] public SlotData? Data;
        public int Validations;

        protected internal override void OnValidate() => Validations += Host.IsPlaying ? 100 : 1;
    }
}
