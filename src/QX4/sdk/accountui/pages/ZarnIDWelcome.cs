namespace Zarn.ZarnID;

/// <summary>Greets a player who has signed in. Its template ends it.</summary>
public class ZarnIDWelcome : SceneBehaviour
{
    [Stored] public Text? WelcomeText;

    public void SetWelcomeText(string welcomeText)
    {
        if (WelcomeText.Exists()) WelcomeText.text = welcomeText;
    }

    public void OnComplete() => Engine.Destroy(WorldObject);
}
