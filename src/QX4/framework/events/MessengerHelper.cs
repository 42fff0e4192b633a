/// <summary>Insight into the event bus for tools.</summary>
public static partial class MessengerHelper
{
    /// <summary>The live table, not a copy.</summary>
    public static Dictionary<string, Delegate?> GetAllEvent() => MessengerInternal.EventTable;

    public static IEnumerable<string> GetAllEventKeys() => MessengerInternal.EventTable.Keys;
}
