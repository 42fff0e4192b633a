namespace Zarn;

/// <summary>Counts how often the player has used each key, over all battles. The HUD names a key until he knows it.</summary>
public static class KeyPractice
{
    const int UsesToKnow = 4;

    static readonly int actions = Enum.GetValues<PilotAction>().Length;
    static readonly int?[] uses = new int?[2 * actions]; // of keys, then of the gamepad's buttons

    /// <summary>How many keys he has learnt since the program's start. A page that lists keys looks whether it has grown.</summary>
    public static int Learnt { get; private set; }

    /// <summary>True if the player knows the action's key on the device that he uses now.</summary>
    public static bool Knows(PilotAction action) => Uses(action) >= UsesToKnow;

    /// <summary>To be called when the player has pressed the action's key.</summary>
    public static void Count(PilotAction action)
    {
        if (Knows(action)) return;
        Preferences.SetInt(KeyOf(action), (uses[PlaceOf(action)] = Uses(action) + 1).Value);
        if (Knows(action)) Learnt++;
    }

    static int Uses(PilotAction action) => uses[PlaceOf(action)] ??= Preferences.GetInt(KeyOf(action));

    static int PlaceOf(PilotAction action) => (Input.UsesGamepad ? actions : 0) + (int)action;

    static string KeyOf(PilotAction action) => $"{(Input.UsesGamepad ? "ButtonUses" : "KeyUses")}_{action}";

    [ResetState]
    static void Reset()
    {
        Array.Clear(uses);
        Learnt = 0;
    }
}
