namespace Zarn;

/// <summary>The place for which a rewarded video is requested.</summary>
public sealed record PangleSlot(string CodeId, string UserId)
{
    public bool IsHorizontal => true;

    public string RewardName => "钻石";

    public int RewardAmount => 2;

    public string MediaExtra => "media_extra";

    public string ScenarioId => "reward-m-scenarioId";

    public bool BidNotify => true;

    public bool UseSurfaceView => false;

    public IReadOnlyDictionary<string, string> ExtraObjects { get; } = new Dictionary<string, string>
    {
        ["gromoreExtra"] = "gromore-server-reward-extra-orrin",
        ["pangle"] = "pangleCustomData",
    };
}
