namespace Zarn;

/// <summary>Whom the mediation layer chooses an advertisement for. The same for all players, but for the channel.</summary>
public sealed record PangleMediation(string Channel)
{
    public string SubChannel => "mediation-sub-orrin";

    public string UserId => "mediation-userId-orrin";

    public string UserValueGroup => "mediation-user-value-orrin";

    public int Age => 18;

    public string Gender => "male";

    public IReadOnlyDictionary<string, string> CustomInfo { get; } = new Dictionary<string, string> { ["customKey"] = "customValue" };
}
