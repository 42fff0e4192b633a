using Zarn;
using Zarn.QX4;

namespace Restless;

/// <summary>Asks the questions twice a second, and reads the log for errors.</summary>
sealed class Judge
{
    const double SecondsBetweenLooks = 0.5;
    const int TitleLength = 100;

    /// <summary>Errors that the servers' and the line's faults explain.</summary>
    static readonly string[] expected = ["HttpFailure", "WebSocket", "Connection re", "HTTP/1.1", "4101:", "4107", "refused", "1006:"];

    readonly Hands hands;
    readonly Witness witness = new();
    readonly Persistence<Question> answers = new();
    double nextLook;

    public Judge(Hands hands)
    {
        this.hands = hands;
        Log.Written += (level, line) =>
        {
            if (level < LogLevel.Error || Array.Exists(expected, line.Contains)) return;
            var title = line.Split('\n')[0];
            Report(Note.Finding, "an error in the log: " + title[..Math.Min(title.Length, TitleLength)], line);
        };
    }

    static double Now => Time.RealSinceStartup;

    /// <summary>Call it once a frame.</summary>
    public void Look()
    {
        if (Now < nextLook) return;
        nextLook = Now + SecondsBetweenLooks;
        var moment = new Moment(hands);
        witness.Look(moment);
        foreach (var question in Question.All)
            if (answers.Exceeds(question.Seconds, question, question.IsTrue(moment), Now)) Report(question.IsSure ? Note.Finding : Note.Suspicion, question.Finding);
    }

    void Report(string kind, string title, string detail = "") => new Note(kind, title, $"""
        in {Scenes.Active.Name}, mode {(int)BattleContext.GameMode}, with the pages {string.Join(", ", WorldObject.FindComponents<AbstractPage>().Where(page => page.WorldObject.ActiveInScene).Select(Target.NameOf))}
        {DescribeView()}
        {string.Join("\n", hands.LastDeeds)}
        {detail}
        """).Send();

    static string DescribeView() => CameraManager.Exist && CameraManager.Inst.currentCamera.OrNull() is { } eye
        ? $"seen by {eye.WorldObject.Name} at {eye.Transform.Position:0}, with the plane at {BattleContext.PlayerPosition:0}"
        : "without a camera";
}
