namespace OrrinEngine;

/// <summary>Finds the components of an object that listen to an event, and calls them. Only those that are switched on hear it.</summary>
static class Handlers
{
    /// <summary>The object itself or its nearest ancestor that has a handler of this kind.</summary>
    public static WorldObject? Nearest<T>(WorldObject? from) where T : class
    {
        if (!from.Exists()) return null;
        for (Transform? t = from.Transform; t.Exists(); t = t.Parent)
            if (Listens<T>(t.WorldObject))
                return t.WorldObject;

        return null;
    }

    /// <summary>Calls all handlers on this object. An exception is logged, and the others still run.</summary>
    public static void Send<T, TArgument>(WorldObject? target, TArgument argument, Action<T, TArgument> call) where T : class
    {
        if (!target.Exists()) return;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not T listener || !IsOn(components[i])) continue;
            try
            {
                call(listener, argument);
            }
            catch (Exception error)
            {
                Log.Exception(error, listener as EngineObject);
            }
        }
    }

    /// <summary>Calls the handlers on the nearest object that has any, from this one upwards, and returns that object.</summary>
    public static WorldObject? Bubble<T, TArgument>(WorldObject? from, TArgument argument, Action<T, TArgument> call) where T : class
    {
        var target = Nearest<T>(from);
        Send(target, argument, call);
        return target;
    }

    static bool Listens<T>(WorldObject target) where T : class
    {
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T && IsOn(components[i]) && (components[i] is not EventTrigger trigger || trigger.Takes(typeof(T))))
                return true;

        return false;
    }

    static bool IsOn(Component component) => component is not SceneBehaviour { IsOn: false };
}
