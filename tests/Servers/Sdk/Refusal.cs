namespace Servers.Sdk;

/// <summary>Ends a verb with an error code.</summary>
/// <param name="complaint">Set when the client's code is at fault, not the player.</param>
sealed class Refusal(ErrorCode code, string? complaint = null) : Exception(complaint ?? code.ToString())
{
    public ErrorCode Code => code;

    public string? Complaint => complaint;

    public static void Unless(bool condition, ErrorCode code, string? complaint = null)
    {
        if (!condition) throw new Refusal(code, complaint);
    }
}
