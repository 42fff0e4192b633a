using Zarn;

/// <summary>Reports a script error to the player. The page itself needs no script.</summary>
public class ErrorPage : AbstractPage
{
    [Stored] public Text? Message;
    [Stored] public Button? Close;
    [Stored] public Button? Quit;

    AnswerGuard? guard;

    /// <summary>Shows an error message. The first one stays until the player closes the page.</summary>
    public static void Show(string message)
    {
        if (!PageMgr.IsPageActive(nameof(ErrorPage))) PageMgr.ShowBlockPage(nameof(ErrorPage), PageParam.Hash(nameof(Message), message));
    }

    public override void OnTapClose() => Answer(base.OnTapClose);

    protected override void OnCreate()
    {
        if (Close.Exists()) Close.OnClick.AddListener(() => Answer(() => Hide()));
        if (Quit.Exists()) Quit.OnClick.AddListener(() => Answer(() => Engine.Quit()));
    }

    protected override void OnBringIn()
    {
        guard = BattleContext.InBattle ? new() : null;
        if (Message.Exists()) Message.text = Param.PopGet<string>(nameof(Message)) ?? "";
    }

    protected override void OnUpdate() => guard?.Watch(Time.UnscaledDelta);

    void Answer(Action action)
    {
        if (guard is not { LetsThrough: false }) action();
    }
}
