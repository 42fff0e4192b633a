namespace Zarn.ZarnID;

/// <summary>Sets the font of all labels below it, if the game has chosen one for the account centre.</summary>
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
