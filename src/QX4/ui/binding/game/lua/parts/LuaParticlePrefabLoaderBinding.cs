/*
 * Inherits the prefab loader's stored settings and changes only the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="ParticlePrefabLoaderBinding"/>.</summary>
public class LuaParticlePrefabLoaderBinding : LuaPrefabLoaderBinding
{
    protected override Type TwinType => typeof(ParticlePrefabLoaderBinding);
}
