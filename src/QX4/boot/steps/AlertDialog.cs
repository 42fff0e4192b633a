namespace Zarn;

/// <summary>A dialog that needs neither scripts nor pages, for when those are missing or broken.</summary>
public sealed class AlertDialog : SceneBehaviour
{
    readonly TaskCompletionSource<bool> answer = new();

    [Stored] public Text Title;
    [Stored] public Text Message;
    [Stored] public Button Yes;
    [Stored] public Button No;

    /// <summary>Shows the question. True if the player agrees.</summary>
    public static async Task<bool> Ask(DialogRequest request)
    {
        var dialog = Engine.Instantiate(Assets.BuiltIn<WorldObject>("ui/AlertDialog")!).GetComponent<AlertDialog>()!;
        Engine.Keep(dialog.WorldObject);
        (dialog.Title.text, dialog.Message.text) = (request.Title, request.Text);
        dialog.Offer(dialog.Yes, request.Yes, true);
        dialog.Offer(dialog.No, request.No, false);
        EventSystem.Selected = dialog.Yes.WorldObject;
        var answer = await dialog.answer.Task;
        Engine.Destroy(dialog.WorldObject);
        return answer;
    }

    void Offer(Button button, string? text, bool meaning)
    {
        button.WorldObject.SetActive(text != null);
        if (text == null) return;
        button.GetComponentInChildren<Text>()!.text = text;
        button.OnClick.AddListener(() => answer.TrySetResult(meaning));
    }
}
