namespace OrrinEngine;

/// <summary>
/// Plays clips by switches (animator parameters): while a switch is on, the object's <see cref="ClipPlayer"/> plays the clip of the same name.
/// </summary>
public sealed class Animator : SceneBehaviour
{
    readonly HashSet<string> on = [];

    public bool GetBool(string name) => on.Contains(name);

    /// <summary>Binds a clip ahead of time, so that its first use allocates nothing.</summary>
    public void Prepare(string name)
    {
        on.EnsureCapacity(1);
        _ = GetComponent<ClipPlayer>().OrNull()?[name];
    }

    public void SetBool(string name, bool value)
    {
        if (!(value ? on.Add(name) : on.Remove(name))) return;
        var player = WorldObject.GetOrAddComponent<ClipPlayer>();
        if (value)
            player.Play(name);
        else if (player.Current?.Name == name)
            player.Stop();
    }
}
