namespace Zarn;

/// <summary>The place for which a rewarded video is requested.</summary>
public sealed record PangleSlot(string CodeId, string UserId)
{
    [PublicApi] public bool IsHorizontal => true;

    [PublicApi] public string RewardName => "钻石";

    [PublicApi] public int RewardAmount => 2;

    [PublicApi] public string MediaExtra => "media_extra";

    [PublicApi] public string ScenarioId => "reward-m-scenarioId";

    [PublicApi] public bool BidNotify => true;

    [PublicApi] public bool UseSurfaceView => false;

    public IReadOnlyDictionary<string, string> ExtraObjects { get; } = new Dictionary<string, string>
    {
        ["gromoreExtra"] = "gromore-server-reward-extra-orrin",
        ["pangle"] = "pangleCustomData",
    };
}
