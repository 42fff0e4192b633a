using System.Text.RegularExpressions;
using SharpGLTF.Schema2;

namespace OrrinEngine;

/// <summary>Models that worker threads parse before they are loaded.</summary>
public static partial class ParsedModels
{
    static readonly Dictionary<AssetFile, Task<ModelRoot>> waiting = [];

    /// <summary>Begins to parse the models that a template names. Loading the template then takes less time.</summary>
    public static void ReadAhead(string templateKey)
    {
        if (Assets.Locate(templateKey) is not { } template) return;
        foreach (Match key in ModelKey.Matches(template.ReadText()))
            if (Assets.Locate(key.Value) is { } model)
                waiting.TryAdd(model, Task.Run(() => Parse(model)));
    }

    /// <summary>A model, which is parsed now unless that was done ahead. Throws when the file is broken.</summary>
    internal static ModelRoot Take(AssetFile file) => waiting.Remove(file, out var model) ? model.GetAwaiter().GetResult() : Parse(file);

    [ResetState]
    internal static void Forget() => waiting.Clear();

    static ModelRoot Parse(AssetFile file) => ModelRoot.ParseGLB(file.ReadBytes());

    [GeneratedRegex("""(?<=")model_\w+(?=")""")]
    static partial Regex ModelKey { get; }
}
