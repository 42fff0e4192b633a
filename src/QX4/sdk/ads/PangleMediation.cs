namespace Zarn;

/// <summary>The user data for ad mediation. It is the same for all players except for the channel.</summary>
public sealed record PangleMediation(string Channel)
{
    [PublicApi] public string SubChannel => "mediation-sub-orrin";

    public string UserId => "mediation-userId-orrin";

    [PublicApi] public string UserValueGroup => "mediation-user-value-orrin";

    public int Age => 18;

    public string Gender => "male";

    public IReadOnlyDictionary<string, string> CustomInfo { get; } = new Dictionary<string, string> { ["customKey"] = "customValue" };
}
