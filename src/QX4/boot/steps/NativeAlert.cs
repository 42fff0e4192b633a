/*
 * Both overloads hand their texts to Answer, which awaits Host.Ask and then runs one callback,
 * while Show returns without waiting for the player.
 */
namespace Zarn;

/// <summary>Dialogs that need neither assets nor scripts.</summary>
public static class NativeAlert
{
    /// <summary>
    /// Both answers get the same action, so it runs whichever result Host.Ask gives.
    /// </summary>
    public static void Show(string title, string msg, string button, Action? action) => Answer(new DialogRequest(title, msg, button), action, action).Forget();

    public static void Show(string title, string msg, string positive, Action? positiveAction, string negative, Action? negativeAction) =>
        Answer(new DialogRequest(title, msg, positive, negative), positiveAction, negativeAction).Forget();

    static async Task Answer(DialogRequest request, Action? yes, Action? no) => (await Host.Ask(request) ? yes : no)?.Invoke();
}
