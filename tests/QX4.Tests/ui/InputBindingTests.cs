using UIBinding;

namespace QX4.Tests.UI;

public class InputBindingTests
{
    const string Page = """
        {
          "components": [{ "is": "RectTransform" }, { "is": "RootModelView" }, { "is": "TestSettings" }],
          "children": [
            { "name": "Name", "components": [{ "is": "RectTransform" }, { "is": "InputField" }, { "is": "VistaInputBinding", "Path": "PilotName" }] },
            { "name": "Sound", "components": [{ "is": "RectTransform" }, { "is": "Toggle" }, { "is": "VistaToggleBinding", "Path": "Muted", "Invert": true }] },
            { "name": "Volume", "components": [{ "is": "RectTransform" }, { "is": "Slider" }, { "is": "VistaSliderBinding", "Path": "Volume", "Max": 200, "Direction": "TwoWay" }] },
            {
              "name": "Quality",
              "components": [{ "is": "RectTransform" }, { "is": "Dropdown" }, { "is": "VistaDropdownOptionBinding", "Path": "Qualities" }, { "is": "VistaDropdownBinding", "Path": "Quality" }]
            }
          ]
        }
        """;

    [Fact]
    public void APageOfSettingsEditsItsModelBothWaysWithoutEcho()
    {
        Engine.Reset();
        TestContent.Use(("ui_prefab/TestSettings.json", Page));
        var page = Engine.Instantiate(Zarn.Loader.UIPrefabLoader("TestSettings")!);
        var model = page.GetComponent<TestSettings>()!;
        T Part<T>(string name) where T : class => page.Transform.Find(name)!.GetComponent<T>()!;
        var name = Part<InputField>("Name");
        var sound = Part<Toggle>("Sound");
        var volume = Part<Slider>("Volume");
        var quality = Part<Dropdown>("Quality");
        Engine.Step();
        Assert.Equal(("Ace", true, 0.25f, 1), (name.Text, sound.IsChecked, volume.Value, quality.Value));
        Assert.Equal(["Low", "High"], quality.Options.Select(option => option.Text));

        var changes = 0;
        foreach (var property in new Property[] { model.PilotName, model.Muted, model.Volume, model.Quality }) property.OnChange += _ => changes++;
        name.Text = "Fox";
        sound.IsChecked = false;
        volume.Value = 0.5f;
        quality.Value = 0;
        Engine.Step();
        Assert.Equal(("Fox", true, 100, 0), (model.PilotName.GetValue(), model.Muted.GetValue(), model.Volume.GetValue(), model.Quality.GetValue()));
        Assert.Equal(4, changes);

        model.Volume.SetValue(33);
        model.Muted.SetValue(false);
        Engine.Step();
        Assert.Equal((0.165f, true, 6), (volume.Value, sound.IsChecked, changes));
    }
}

public sealed class TestSettings : VistaMonoContext
{
    public Property<string> PilotName { get; } = new("Ace");
    public BoolProperty Muted { get; } = new();
    public IntProperty Volume { get; } = new(50);
    public IntProperty Quality { get; } = new(1);

    Property<string> PilotNameProperty => PilotName;
    BoolProperty MutedProperty => Muted;
    IntProperty VolumeProperty => Volume;
    IntProperty QualityProperty => Quality;
    Property<List<OptionData>> QualitiesProperty { get; } = new([new("Low"), new("High")]);
}
