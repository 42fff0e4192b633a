/// <summary>Gives tools access to the event bus.</summary>
public static partial class MessengerHelper
{
    /// <summary>The table of all events. It is the live table, not a copy.</summary>
    public static Dictionary<string, Delegate?> GetAllEvent() => MessengerInternal.EventTable;

    public static IEnumerable<string> GetAllEventKeys() => MessengerInternal.EventTable.Keys;
}
