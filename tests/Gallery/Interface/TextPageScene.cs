namespace Gallery.Interface;

/// <summary>Wrapped text with tags in five scripts, plain and outlined, over bright and dark ground.</summary>
public sealed class TextPageScene : GalleryScene
{
    public override string Title => "Rich text in five scripts";

    public override void Build()
    {
        AddCamera(new Vector3(0, 3, -9), new Vector3(0, 0.6f, 0));
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        canvas.WorldObject.AddComponent<CanvasScaler>();
        var text = new WorldObject("Text", canvas.Transform).AddComponent<Text>();
        text.RectTransform.SizeDelta = new Vector2(800, 400);
        text.text = "Hello <b>bold</b> Привет <color=#FFC040>Ngọc Ánh</color> 风暴使者 疾風 미르 05. The quick brown fox jumps over the lazy dog, <i>again and again</i>, until the line is full.";
        text.Size = 32;
        text.WorldObject.AddComponent<Outline>();
        var plate = new WorldObject("Plate", canvas.Transform).AddComponent<Image>();
        plate.RectTransform.SizeDelta = new Vector2(100, 30);
        plate.Color = new Color(1, 0.5f, 0, 0.5f);
    }
}
