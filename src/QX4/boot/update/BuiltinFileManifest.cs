namespace Zarn;

/// <summary>The names of the shipped files, for builds that can't list their folders.</summary>
[PublicApi]
public sealed class BuiltinFileManifest : DataAsset
{
    [Stored] public List<string> BuiltinFiles = [];
}
