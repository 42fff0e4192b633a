namespace Zarn.Nexo;

/// <summary>32-bit codes for user ids. Battles use <see cref="Zarn.HashCodeMgr"/>, not this.</summary>
public class HashCodeMgr
{
    readonly CodeRegistry<int> codes = new(userId => userId.GetHashCode(), () => Rng.Range(1, 10000), int.MaxValue);

    public int GetHashCode(string userId) => codes.Get(userId);

    /// <summary>Creates a code that belongs to no user.</summary>
    public new int GetHashCode() => codes.GetNew();
}
