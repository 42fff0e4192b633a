namespace UIBinding;

/// <summary>Shows a fixed text followed by dots, with one more each second.</summary>
public class VistaTextEllipsisBinding : VistaLocalizeBinding
{
    static readonly string[] Dots = ["     ", ".    ", "..   ", "... ", ".... "];

    string[] texts = Dots;
    float _ellipsisValue;

    protected override void ApplyNewValue(string nv) => (texts, _ellipsisValue) = (Array.ConvertAll(Dots, dots => nv + dots), 0);

    protected override void OnUpdate()
    {
        if (!Label.Exists()) return;
        _ellipsisValue += Time.Delta;
        Label.text = texts[(int)_ellipsisValue % texts.Length];
    }
}
