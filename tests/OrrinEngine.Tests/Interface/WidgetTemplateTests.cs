/*
 * Builds a page of widgets from a JSON file and works it like a player would. The test writes the
 * file, loads it as an asset, instantiates it below a canvas and runs one step for the layout
 * before it reads any sizes. Widget events then reach PageEar through listeners that the file
 * names by target and method.
 */
namespace OrrinEngine.Tests;

public class WidgetTemplateTests : ContentFixture
{
    [Fact]
    public void APageOfWidgetsComesFromAFile()
    {
        Write("ui_prefab/Page.json", """
            {
              "components": [{ "is": "RectTransform", "size": [400, 300] }, { "is": "PageEar" },
                { "is": "VerticalLayoutGroup", "Padding": [10, 10, 5, 5], "Spacing": 5, "ChildAlignment": "MiddleCenter" }],
              "children": [
                { "name": "Sound", "components": [
                  { "is": "RectTransform" }, { "is": "Image" }, { "is": "LayoutElement", "PreferredHeight": 40, "PreferredWidth": 200 },
                  { "is": "Toggle", "IsChecked": true, "Mark": "@Sound/Mark", "OnValueChanged": [{ "Target": "@", "Method": "Take" }] }],
                  "children": [{ "name": "Mark", "components": [{ "is": "RectTransform" }, { "is": "Image" }] }] },
                { "name": "Volume", "components": [
                  { "is": "RectTransform" }, { "is": "LayoutElement", "PreferredHeight": 60, "PreferredWidth": 300 },
                  { "is": "Slider", "MaxValue": 10, "Value": 4, "HandleRect": "@Volume/Handle", "Colors": { "Pressed": "#FF0000" } }],
                  "children": [{ "name": "Handle", "components": [{ "is": "RectTransform" }, { "is": "Image" }] }] },
                { "name": "Ok", "components": [
                  { "is": "RectTransform" }, { "is": "Image" },
                  { "is": "Button", "OnClick": [{ "Target": "@", "Method": "Close", "Argument": "saved" }] }] },
              ]
            }
            """);
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        var page = Engine.Instantiate(Assets.Load<WorldObject>("ui_prefab_Page").Asset!, canvas.Transform).GetComponent<PageEar>()!;
        Engine.Step();
        Assert.Empty(Errors);

        var slider = page.GetComponentInChildren<Slider>()!;
        // A value of 4 out of 10 puts the handle's anchor at 0.4 along the track.
        Assert.Equal((4, new Vector2(0.4f, 0.5f)), (slider.Value, slider.HandleRect!.AnchorMin));
        Assert.Equal(new Vector2(300, 60), slider.RectTransform.Rect.Size);
        page.GetComponentInChildren<Toggle>()!.IsChecked = false;
        page.GetComponentInChildren<Button>()!.OnSubmit();
        // Heard begins with "False", so the IsChecked of true that the file sets was not reported
        // as a change. Take receives the new value, Close the fixed argument from the file.
        Assert.Equal("False saved", page.Heard);
        Assert.False(page.Transform.Find("Sound/Mark")!.GetComponent<Image>()!.Enabled);
    }

    sealed class PageEar : SceneBehaviour
    {
        public string Heard = "";

        /// <summary>
        /// Take and Close are found by the names in the JSON, private or not, so a new name here
        /// needs one there too.
        /// </summary>
        void Take(bool value) => Heard += value;

        void Close(string how) => Heard += " " + how;
    }
}
