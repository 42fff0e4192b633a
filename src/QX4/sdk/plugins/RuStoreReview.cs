namespace Zarn.Varnel;

/// <summary>Asks the player to rate the game in RuStore.</summary>
public static class RuStoreReview
{
    [KeptState("It looks its object up again on another Java side.")]
    static readonly JavaPlugin Plugin = new("com.zarnapps.varnel.RuStoreReview");

    public static Task<VarnelResult> RequestReview() => VarnelAndroidBinding.CallAsync(Plugin, nameof(RuStoreReview), "requestReview", null);
}
