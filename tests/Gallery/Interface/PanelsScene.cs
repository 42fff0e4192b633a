using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>Base of scenes that show widgets on captioned panels, with the game's texts and scripts at hand.</summary>
public abstract class PanelsScene : GalleryScene
{
    protected Transform Root { get; private set; } = null!;

    public sealed override void Build()
    {
        var camera = AddCamera(Vector3.Zero, Vector3.UnitZ);
        (camera.ClearMode, camera.BackgroundColor) = (ClearMode.Color, Dark);
        Pages.PageScene.PreparePages();
        Root = PageMgr.UIParent!;
        AddPanels();
    }

    protected abstract void AddPanels();

    protected static string Words(string key) => LanguageManager.GetValue(key);

    /// <summary>Returns the room below the caption. The place counts from the top left corner.</summary>
    protected RectTransform Panel(string caption, float x, float y, float width, float height)
    {
        var plate = Root.Image("Plate", Palette.Get("panel"), TopLeft, x, -y, width, height).Transform;
        plate.Label(caption, 24, Accent, TopLeft, 24, -14, title: true).RaycastTarget = false;
        return plate.Area(TopLeft, 24, -60, width - 48, height - 84);
    }

    protected static Button Button(Transform parent, string words, Vector2 corner, float x, float y, float width, Action onClick)
    {
        var button = WidgetParts.AddButton(parent, words, Palette.Get("button"), Ink, corner, x, y, width, 66);
        button.GetComponentInChildren<Text>()!.RaycastTarget = false;
        button.OnClick.AddListener(onClick);
        return button;
    }
}
