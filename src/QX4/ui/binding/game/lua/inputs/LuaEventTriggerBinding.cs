/*
 * Works without a twin: on creation it adds one handler per entry to the object's event trigger,
 * and each handler looks up its command when the event fires.
 */
namespace UIBinding;

/// <summary>Calls commands for pointer and selection events of its object.</summary>
public class LuaEventTriggerBinding : LuaBindingBase
{
    [Stored] public List<TriggerBind> bindList = [];

    internal override IEnumerable<string> Commands => bindList.Select(bind => bind.bindFunc);

    protected override void OnCreated()
    {
        foreach (var bind in bindList) WorldObject.GetOrAddComponent<EventTrigger>().Add(bind.type, _ => Run(bind.bindFunc));
    }

    protected override void OnDestroyed() => GetComponent<EventTrigger>().OrNull()?.Clear();
}
