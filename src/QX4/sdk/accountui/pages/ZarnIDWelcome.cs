namespace Zarn.ZarnID;

/// <summary>Greets a player who has signed in, and disappears by itself.</summary>
public class ZarnIDWelcome : SceneBehaviour
{
    const float ShownSeconds = 3;

    [Stored] public Text WelcomeText;

    public void SetWelcomeText(string welcomeText)
    {
        if (WelcomeText.Exists()) WelcomeText.text = welcomeText;
    }

    public void OnComplete() => Engine.Destroy(WorldObject);

    protected override void OnStart() => Leave().Forget();

    async Task Leave()
    {
        await Frames.Delay(ShownSeconds, Clock.Unscaled);
        if (this.Exists()) OnComplete();
    }
}
