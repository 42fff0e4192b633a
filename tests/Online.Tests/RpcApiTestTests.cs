using Zarn;

namespace QX4.Tests.Online;

public sealed class RpcApiTestTests : RealtimeFixture
{
    [Fact]
    public void ADeveloperFindsAMethodAndCallsIt()
    {
        var file = Path.Combine(Host.DataFolder, "methods.json");
        LocalFiles.WriteText("methods.json", """
            [{"file":"MailLogic","methods":[{"methodName":"SyncMail","methodComment":"new mail","parameters":[{"name":"after"}]}]},
             {"file":"TeamLogic","methods":[{"methodName":"GetTeam","methodComment":"","parameters":[]}]}]
            """);
        Settings.Set("dev.apiList", file);
        Host.IsDevelopmentBuild = true;
        var hand = new ManualInput();
        Input.Source = hand;
        new WorldObject("Tool").AddComponent<RpcApiTest>();
        Tap(hand, Key.P);
        Assert.Equal(["搜索:", "MailLogic.SyncMail(new mail)", "TeamLogic.GetTeam()"], Texts());

        Fields()[0].Text = "MAIL";
        Click("MailLogic.SyncMail(new mail)");
        Assert.Equal(["搜索:", "MailLogic.SyncMail(new mail)", "new mail:", "after:", "发送请求"], Texts());

        Fields()[1].Text = "5";
        AsyncJsonRPC.ShowLog = true;
        Click("发送请求");
        Until(() => Logged.Contains(" MailLogic:SyncMail id"));
        Tap(hand, Key.Escape);
        Assert.Empty(Texts());
    }

    static void Tap(ManualInput hand, Key key)
    {
        hand.Press(key);
        Engine.Step();
        hand.Release(key);
        Engine.Step();
    }

    static void Click(string text)
    {
        Rows().Single(row => TextOf(row) == text).GetComponent<Button>()!.OnSubmit();
        Engine.Step();
        Engine.Step();
    }

    static List<InputField> Fields() => [.. Rows().Select(row => row.GetComponentInChildren<InputField>()!).Where(field => field.Exists())];

    static List<string> Texts() => [.. Rows().Select(TextOf)];

    static string TextOf(Transform row) => row.GetComponentInChildren<Text>()!.text;

    /// <summary>What the debug interface shows, from top to bottom.</summary>
    static IEnumerable<Transform> Rows()
    {
        var rows = WorldObject.Find("Debug interface").OrNull()?.Transform.Find("View/Rows");
        for (var i = 0; rows.Exists() && i < rows.ChildCount; i++)
            if (rows.Child(i).WorldObject.ActiveInScene)
                yield return rows.Child(i);
    }
}
