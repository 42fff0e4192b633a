namespace Nexo;

/// <summary>Adapts the rate of the state streams to the ping, once a second. Slow connections get more states, because they lose more.</summary>
public class NexoSettings : SceneBehaviour
{
    static readonly Dictionary<int, int> sendRateSerializeOfPing = [];

    NexoParams nexoParams;
    bool autoAdjust = true;

    /// <summary>States per second.</summary>
    [Stored] public int SendRateOnSerialize = 10;

    /// <summary>The rate for a ping: that of the smallest limit that isn't exceeded, up to the maximum.</summary>
    public static int GetSendRateOnSerialize(int ping, NexoParams nexoParams)
    {
        var smallest = nexoParams.MaxSendRateSerialize;
        foreach (var (limit, rate) in sendRateSerializeOfPing)
            if (limit >= ping && rate < smallest) smallest = rate;

        return smallest;
    }

    /// <summary>Sets a fixed rate that no longer depends on the ping.</summary>
    public void SetSendRateOnSerialize(int rate)
    {
        (autoAdjust, SendRateOnSerialize) = (false, rate);
        UpdateNexoParam();
    }

    public void UpdateNexoParam() => (RoomClient.SerializationRate, RoomClient.SendRate) = (SendRateOnSerialize, nexoParams.SendRate);

    protected override void OnCreated()
    {
        nexoParams = NexoParams.GetParams();
        foreach (var (limit, rate) in nexoParams.SendRateSerializeOfPing) sendRateSerializeOfPing.TryAdd(limit, rate);
        UpdateNexoParam();
        CallRepeating(nameof(CheckNetworkHealth), 1, 1);
        RoomClient.CrcCheckEnabled = nexoParams.CrcCheckEnabled;
    }

    void CheckNetworkHealth()
    {
        if (!autoAdjust)
        {
            CancelCalls();
        }
        else if (RoomClient.Room is { Players.Count: 1 } && nexoParams.OnePlayerSendRate > 0)
        {
            SetSendRateOnSerialize(nexoParams.OnePlayerSendRate);
        }
        else if (RoomClient.IsInRoom)
        {
            SendRateOnSerialize = GetSendRateOnSerialize(RoomClient.Ping, nexoParams);
            UpdateNexoParam();
        }
    }

    [ResetState]
    static void Reset() => sendRateSerializeOfPing.Clear();
}
