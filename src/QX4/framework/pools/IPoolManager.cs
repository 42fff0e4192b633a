/// <summary>What a pool's root object asks of its manager.</summary>
public interface IPoolManager
{
    /// <summary>Handed out and not yet back.</summary>
    int ActiveCount { get; }

    int TotalCount { get; }

    /// <summary>Parked.</summary>
    int AvailableCount { get; }

    /// <summary>Destroys what is parked and ends the pools.</summary>
    void Release();
}
