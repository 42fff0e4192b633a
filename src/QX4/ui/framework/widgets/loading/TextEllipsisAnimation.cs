/// <summary>Shows up to four dots, with one more each second, and starts again.</summary>
public class TextEllipsisAnimation : SceneBehaviour
{
    static readonly string[] ellipsisText = ["     ", ".    ", "..   ", "... ", ".... "];

    [Stored] public Text? Text;

    float ellipsisValue;

    protected override void OnCreated()
    {
        if (!Text.Exists()) Text = GetComponent<Text>();
    }

    protected override void OnUpdate()
    {
        ellipsisValue += Time.Delta;
        if (Text.Exists()) Text.text = ellipsisText[(int)ellipsisValue % ellipsisText.Length];
    }
}
