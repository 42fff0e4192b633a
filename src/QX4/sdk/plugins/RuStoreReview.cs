namespace Zarn.Varnel;

/// <summary>Asks the player to rate the game in RuStore.</summary>
public static class RuStoreReview
{
    [KeptState("It looks its object up again on another Java side.")]
    static readonly JavaPlugin plugin = new("com.zarnapps.varnel.RuStoreReview");

    public static Task<VarnelResult> RequestReview() => VarnelAndroidBinding.CallAsync(plugin, nameof(RuStoreReview), "requestReview", null);
}
