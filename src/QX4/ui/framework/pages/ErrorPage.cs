/// <summary>Tells the player that a script is broken. The page itself needs no script.</summary>
public class ErrorPage : AbstractPage
{
    [Stored] public Text? Message;
    [Stored] public Button? Close;
    [Stored] public Button? Quit;

    /// <summary>Shows what went wrong; the first mistake stays until the player has closed the page.</summary>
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
