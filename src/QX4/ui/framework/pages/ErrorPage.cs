/// <summary>Reports a script error to the player. The page itself needs no script.</summary>
public class ErrorPage : AbstractPage
{
    [Stored] public Text? Message;
    [Stored] public Button? Close;
    [Stored] public Button? Quit;

    /// <summary>Shows an error message. The first one stays until the player closes the page.</summary>
    public static void Show(string message)
    {
        if (!PageMgr.IsPageActive(nameof(ErrorPage))) PageMgr.ShowBlockPage(nameof(ErrorPage), PageParam.Hash(nameof(Message), message));
    }

    protected override void OnCreate()
    {
        if (Close.Exists()) Close.OnClick.AddListener(() => Hide());
        if (Quit.Exists()) Quit.OnClick.AddListener(() => Engine.Quit());
    }

    protected override void OnBringIn()
    {
        if (Message.Exists()) Message.text = Param.PopGet<string>(nameof(Message)) ?? "";
    }
}
