namespace Zarn.ZarnID;

/// <summary>Gives all labels below it the font that the game chose for the account centre, if it did.</summary>
public class ZarnIDAppearanceController : SceneBehaviour
{
    public static Font? FallbackFont { get; set; }

    protected override void OnCreated()
    {
        if (!FallbackFont.Exists()) return;
        foreach (var label in WorldObject.GetComponentsInChildren<Text>(includeInactive: true)) label.Font = FallbackFont;
    }

    [ResetState]
    static void Reset() => FallbackFont = null;
}
