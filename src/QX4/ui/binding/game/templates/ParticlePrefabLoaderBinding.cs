using Zarn;

namespace UIBinding;

/// <summary>Shows a particle effect below its object. The model provides its name.</summary>
public class ParticlePrefabLoaderBinding : PrefabLoaderBinding
{
    protected override WorldObject? LoadTemplate(string name) => Loader.ParticlePrefabLoader(name);
}
