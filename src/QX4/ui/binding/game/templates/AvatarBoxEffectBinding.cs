namespace UIBinding;

/// <summary>Shows the particle effect of an avatar frame, named by a text like "Avatar_Box_1002". Frames without an effect show nothing.</summary>
public class AvatarBoxEffectBinding : TextBinding
{
    const string Prefix = "Avatar_Box_";
    const int IdLength = 4;

    [Stored] public float scale = 1;

    WorldObject? loadedGo;

    protected override void ApplyNewValue(string nv)
    {
        var name = nv[..Math.Min(nv.Length, Prefix.Length + IdLength)];
        if (loadedGo.OrNull()?.Name == name) return;
        if (loadedGo.Exists()) Engine.DestroyNow(loadedGo);
        if (name.StartsWith(Prefix, StringComparison.Ordinal) && Assets.Has($"particle_prefab_{name}"))
            loadedGo = new Placement(0, Vector3.Zero, null, new Vector3(scale), default).Copy(Zarn.Loader.ParticlePrefabLoader(name), Transform);
    }
}
