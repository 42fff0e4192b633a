namespace OrrinEngine;

/// <summary>Tells components who touches their colliders, after each physics step and always in the same order.</summary>
static class Contacts
{
    [KeptState("It is empty between calls.")]
    static readonly List<SceneBehaviour> listeners = [];

    static List<ContactPair> before = new(256);
    static List<ContactPair> now = new(256);

    public static void Step()
    {
        (before, now) = (now, before);
        now.Clear();
        CollisionWorld.FindContacts(now);
        now.Sort();

        // Both lists are sorted, so one walk over the two finds who came, stayed and left.
        var old = 0;
        var kept = 0;
        for (var i = 0; i < now.Count; i++)
        {
            var pair = now[i];
            if (kept > 0 && now[kept - 1].CompareTo(pair) == 0) continue;
            now[kept++] = pair;
            while (old < before.Count && before[old].CompareTo(pair) < 0) Leave(before[old++]);
            var isOld = old < before.Count && before[old].CompareTo(pair) == 0 && before[old++].IsValid;
            if (!pair.IsValid) continue;

            if (!pair.A.IsTrigger && !pair.B.IsTrigger)
            {
                if (!isOld) Tell(pair, static (listener, other) => listener.OnContact(other));
            }
            else if (isOld)
            {
                Tell(pair, static (listener, other) => listener.OnTriggerStay(other));
            }
            else
            {
                Tell(pair, static (listener, other) => listener.OnTriggerEnter(other));
            }
        }

        now.RemoveRange(kept, now.Count - kept);
        while (old < before.Count) Leave(before[old++]);
    }

    [ResetState]
    static void Reset()
    {
        before.Clear();
        now.Clear();
    }

    static void Leave(ContactPair pair)
    {
        if (pair.IsValid && (pair.A.IsTrigger || pair.B.IsTrigger))
            Tell(pair, static (listener, other) => listener.OnTriggerExit(other));
    }

    /// <summary>Notifies both sides of a contact, even if the first one switches its collider off.</summary>
    static void Tell(ContactPair pair, Action<SceneBehaviour, Collider> call)
    {
        var (bodyA, bodyB) = (pair.A.Rigidbody, pair.B.Rigidbody);
        Tell(pair.A, bodyA, pair.B, call);
        Tell(pair.B, bodyB, pair.A, call);
    }

    static void Tell(Collider own, Rigidbody? body, Collider other, Action<SceneBehaviour, Collider> call)
    {
        own.WorldObject.GetComponents(listeners);
        if (body.Exists() && body.WorldObject != own.WorldObject) body.WorldObject.GetComponents(listeners);
        foreach (var listener in listeners)
            if (listener.Callbacks.HearsContacts && listener.IsCreated && listener.Exists())
                Callback.Run(listener, other, call);

        listeners.Clear(); // they would keep the last hit in memory
    }
}
