namespace UIBinding;

/// <summary>Shows a fixed text followed by dots, with one more each second.</summary>
public class VistaTextEllipsisBinding : VistaLocalizeBinding
{
    static readonly string[] dots = ["     ", ".    ", "..   ", "... ", ".... "];

    string[] texts = dots;
    float ellipsisValue;

    protected override void ApplyNewValue(string nv) => (texts, ellipsisValue) = (Array.ConvertAll(dots, dots => nv + dots), 0);

    protected override void OnUpdate()
    {
        if (!Label.Exists()) return;
        ellipsisValue += Time.Delta;
        Label.text = texts[(int)ellipsisValue % texts.Length];
    }
}
