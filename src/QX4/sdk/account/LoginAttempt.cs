namespace Zarn.Varnel;

/// <summary>
/// One attempt to sign in. Its login changes the account only if no later attempt has begun, nobody has signed out since, and the player
/// still wants it. So the SDK, the game and the next start always have the same player.
/// </summary>
[NotForScripts]
public sealed class LoginAttempt
{
    readonly Func<LoginResult, Task<bool>>? isWanted;

    /// <param name="isWanted">Asked after the server has accepted the login. It may ask the player.</param>
    public LoginAttempt(Func<LoginResult, Task<bool>>? isWanted = null)
    {
        this.isWanted = isWanted;
        Latest = this;
    }

    /// <summary>The latest attempt; null if there was none since the last sign-out.</summary>
    public static LoginAttempt? Latest { get; private set; }

    public bool IsLatest => Latest == this;

    internal async Task<bool> Accepts(LoginResult result) => IsLatest && (isWanted == null || await isWanted(result)) && IsLatest;

    [ResetState]
    internal static void GiveUp() => Latest = null;
}
