namespace Zarn;

/// <summary>The names of the files that came with the program, for builds that can't look for them.</summary>
public sealed class BuiltinFileManifest : DataAsset
{
    [Stored] public List<string> BuiltinFiles = [];
}
