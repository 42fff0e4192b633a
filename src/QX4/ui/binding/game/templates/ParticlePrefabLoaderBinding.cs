using Zarn;

namespace UIBinding;

/// <summary>Shows the particle effect that the model names below its object.</summary>
public class ParticlePrefabLoaderBinding : PrefabLoaderBinding
{
    protected override WorldObject? LoadTemplate(string name) => Loader.ParticlePrefabLoader(name);
}
