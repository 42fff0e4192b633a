using Zarn;
using Zarn.ZarnID;

namespace QX4.Tests.Sdk;

/// <summary>Works the account centre's screens like a player: it sees only the topmost one.</summary>
static class AccountScreens
{
    /// <summary>The message at the top of the screen; empty without one.</summary>
    public static string Tip => WorldObject.FindComponent<ZarnIDTips>() is var tips && tips.Exists() ? tips.content.text : "";

    public static Transform Top => ZarnIDBasePage.UIParent!.WorldObject.GetComponentsInChildren<ZarnIDKeys>()[^1].Transform;

    /// <summary>The canvas for all screens, and the texts.</summary>
    public static void Prepare()
    {
        Engine.Instantiate(Zarn.Loader.UIPrefabLoader("UIRoot")!);
        LanguageMgr.LoadLanguage(SystemLanguage.English, Assets.Load<TextAsset>("zarnid_res_English").Asset!.Text);
    }

    /// <summary>Presses buttons and tabs one after the other.</summary>
    public static void Tap(params string[] paths)
    {
        foreach (var path in paths)
        {
            var toggle = At<Toggle>(path);
            if (toggle.Exists()) toggle.IsChecked = true;
            else At<Button>(path)!.OnSubmit();
            Engine.Step();
        }
    }

    public static void Type(string row, string text) => At<InputField>($"{row}/Field")!.Text = text;

    public static string Label(string path) => At<Text>(path)!.text;

    static T? At<T>(string path) where T : Component =>
        (Top.Find(path).OrNull() ?? throw new ArgumentException($"{Top.Name} has no {path}.")).GetComponent<T>();
}
