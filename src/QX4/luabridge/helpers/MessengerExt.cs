/*
 * Forwards script calls to the static Messenger classes, with one form for each number of
 * arguments from none to five. The number after G is the count of type arguments, and these choose
 * the Messenger class that the call goes through, so a broadcast and its listeners should name the
 * same types in the same order. Broadcasts share one mode, while adding and removing pass the
 * handler on as it is. The forms for dictionaries and integer lists fix the type, so that scripts
 * need not name it.
 */
using Messegers;

namespace Zarn;

/// <summary>The event bus for scripts. Their broadcasts need no listener.</summary>
/// <remarks>The typed forms take their types first: <c>MessengerExt.Broadcast_G1(CS.System.Int32, "Score", 5)</c>.</remarks>
public class MessengerExt
{
    /// <summary>
    /// Used by all the Broadcast forms here. MessengerHelper names the same mode itself, so a
    /// change here doesn't reach its broadcasts.
    /// </summary>
    const MessengerMode Mode = MessengerMode.DontRequireListener;

    public static void Broadcast(string eventType) => Messenger.Broadcast(eventType, Mode);

    /// <summary>
    /// T1 is the type the caller names, not the value's run-time type: with T1 as object, the value
    /// 5 goes through Messenger&lt;object&gt;, not Messenger&lt;int&gt;.
    /// </summary>
    public static void Broadcast_G1<T1>(string eventType, T1 t1) => Messenger<T1>.Broadcast(eventType, t1, Mode);

    /// <summary>
    /// The order of the types counts: &lt;int, string&gt; and &lt;string, int&gt; select different
    /// Messenger classes.
    /// </summary>
    public static void Broadcast_G2<T1, T2>(string eventType, T1 t1, T2 t2) => Messenger<T1, T2>.Broadcast(eventType, t1, t2, Mode);

    public static void Broadcast_G3<T1, T2, T3>(string eventType, T1 t1, T2 t2, T3 t3) => Messenger<T1, T2, T3>.Broadcast(eventType, t1, t2, t3, Mode);

    public static void Broadcast_G4<T1, T2, T3, T4>(string eventType, T1 t1, T2 t2, T3 t3, T4 t4) =>
        Messenger<T1, T2, T3, T4>.Broadcast(eventType, t1, t2, t3, t4, Mode);

    public static void Broadcast_G5<T1, T2, T3, T4, T5>(string eventType, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5) =>
        Messenger<T1, T2, T3, T4, T5>.Broadcast(eventType, t1, t2, t3, t4, t5, Mode);

    public static void AddListener(string eventType, Callback handler) => Messenger.AddListener(eventType, handler);

    public static void AddListener_G1<T1>(string eventType, Callback<T1> handler) => Messenger<T1>.AddListener(eventType, handler);

    public static void AddListener_G2<T1, T2>(string eventType, Callback<T1, T2> handler) => Messenger<T1, T2>.AddListener(eventType, handler);

    public static void AddListener_G3<T1, T2, T3>(string eventType, Callback<T1, T2, T3> handler) => Messenger<T1, T2, T3>.AddListener(eventType, handler);

    public static void AddListener_G4<T1, T2, T3, T4>(string eventType, Callback<T1, T2, T3, T4> handler) =>
        Messenger<T1, T2, T3, T4>.AddListener(eventType, handler);

    public static void AddListener_G5<T1, T2, T3, T4, T5>(string eventType, Callback<T1, T2, T3, T4, T5> handler) =>
        Messenger<T1, T2, T3, T4, T5>.AddListener(eventType, handler);

    /// <summary>
    /// Pass the handler that was given to AddListener, under the same event name.
    /// </summary>
    public static void RemoveListener(string eventType, Callback handler) => Messenger.RemoveListener(eventType, handler);

    public static void RemoveListener_G1<T1>(string eventType, Callback<T1> handler) => Messenger<T1>.RemoveListener(eventType, handler);

    public static void RemoveListener_G2<T1, T2>(string eventType, Callback<T1, T2> handler) => Messenger<T1, T2>.RemoveListener(eventType, handler);

    public static void RemoveListener_G3<T1, T2, T3>(string eventType, Callback<T1, T2, T3> handler) =>
        Messenger<T1, T2, T3>.RemoveListener(eventType, handler);

    public static void RemoveListener_G4<T1, T2, T3, T4>(string eventType, Callback<T1, T2, T3, T4> handler) =>
        Messenger<T1, T2, T3, T4>.RemoveListener(eventType, handler);

    public static void RemoveListener_G5<T1, T2, T3, T4, T5>(string eventType, Callback<T1, T2, T3, T4, T5> handler) =>
        Messenger<T1, T2, T3, T4, T5>.RemoveListener(eventType, handler);

    /// <summary>Adds a listener for a battle message and returns it.</summary>
    public static Callback<Dictionary<byte, object?>> AddListenerWith_Dict_Byte_Object(string messengerName, Callback<Dictionary<byte, object?>> luaFunc)
    {
        // Nullable marks don't exist at run time, so this is the same Messenger class that
        // MessengerHelper.Broadcast_DictByteObject uses with plain object values.
        Messenger<Dictionary<byte, object?>>.AddListener(messengerName, luaFunc);
        // The caller gets the delegate back so that it can keep it and pass it to the matching
        // remove method.
        return luaFunc;
    }

    public static void RemoveListenerWith_Dict_Byte_Object(string messengerName, Callback<Dictionary<byte, object?>> luaFunc) =>
        Messenger<Dictionary<byte, object?>>.RemoveListener(messengerName, luaFunc);

    /// <inheritdoc cref="AddListenerWith_Dict_Byte_Object"/>
    public static Callback<List<int>> AddListenerWith_List_Int(string messengerName, Callback<List<int>> luaFunc)
    {
        // The type is exactly List<int>; a broadcast with int[] goes through a different Messenger
        // class.
        Messenger<List<int>>.AddListener(messengerName, luaFunc);
        return luaFunc;
    }

    public static void RemoveListenerWith_List_Int(string messengerName, Callback<List<int>> luaFunc) =>
        Messenger<List<int>>.RemoveListener(messengerName, luaFunc);
}
