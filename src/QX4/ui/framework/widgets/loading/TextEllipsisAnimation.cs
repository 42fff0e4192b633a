/// <summary>Shows up to four dots, with one more each second, and starts again.</summary>
public class TextEllipsisAnimation : SceneBehaviour
{
    static readonly string[] _ellipsisText = ["     ", ".    ", "..   ", "... ", ".... "];

    [Stored] public Text? Text;

    float _ellipsisValue;

    protected override void OnCreated()
    {
        if (!Text.Exists()) Text = GetComponent<Text>();
    }

    protected override void OnUpdate()
    {
        _ellipsisValue += Time.Delta;
        if (Text.Exists()) Text.text = _ellipsisText[(int)_ellipsisValue % _ellipsisText.Length];
    }
}
