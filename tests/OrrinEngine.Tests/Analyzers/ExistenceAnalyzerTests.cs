using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using OrrinEngine.Analyzers;

namespace OrrinEngine.Tests;

public class ExistenceAnalyzerTests
{
    const string Refused = """
        _ = part?.Name;
        _ = part ?? other;
        part ??= other;
        _ = part is null;
        _ = part is not null;
        _ = part is { };
        _ = part is { Enabled: true } on && on.IsOn;
        _ = part switch { null => 1, _ => 2 };
        _ = face == null;
        _ = any is null;
        """;

    const string Allowed = """
        _ = part.Exists() && face.Exists();
        _ = part.OrNull()?.Name ?? any.OrNull()?.Name;
        _ = part.OrNull() is { } there && there.IsOn || part.OrNull() is null;
        _ = part is Part { Enabled: true };
        _ = text?.Length ?? 0;
        _ = plain == null || mixed is null;
        """;

    [Fact]
    public async Task NullTestsOnEngineObjectsAreRefusedAndNoOthers()
    {
        var code = $$"""
            using OrrinEngine;
            interface IFace { }
            interface IMixed { }
            class Plain : IMixed { }
            class Part : SceneBehaviour, IFace, IMixed { }
            class Test
            {
                void Run<T>(Part? part, Part other, IFace? face, IMixed? mixed, T? any, string? text, Plain? plain) where T : Component
                {
            {{Refused}}
            {{Allowed}}
                }
            }
            """;
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path));
        var compilation = CSharpCompilation.Create("Test", [CSharpSyntaxTree.ParseText(code)], references,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        Assert.DoesNotContain(compilation.GetDiagnostics(), found => found.Severity == DiagnosticSeverity.Error);

        var found = await compilation.WithAnalyzers([new ExistenceAnalyzer()]).GetAnalyzerDiagnosticsAsync();
        var lines = code.Split('\n');
        Assert.Equal(Refused.Split('\n'), found.OrderBy(f => f.Location.SourceSpan.Start).Select(f => lines[f.Location.GetLineSpan().StartLinePosition.Line]));
    }
}
