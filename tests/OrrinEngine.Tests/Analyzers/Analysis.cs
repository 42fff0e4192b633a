using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace OrrinEngine.Tests;

static class Analysis
{
    /// <summary>Compiles the code and returns the lines that the analyser reports, in order.</summary>
    public static async Task<IEnumerable<string>> RefusedLines(DiagnosticAnalyzer analyzer, string code)
    {
        var lines = code.Split('\n');
        return (await Findings(analyzer, code)).OrderBy(f => f.Location.SourceSpan.Start).Select(f => lines[f.Location.GetLineSpan().StartLinePosition.Line]);
    }

    /// <summary>Compiles the code beside other files of its project, and returns all that the analyser reports.</summary>
    public static async Task<IEnumerable<Diagnostic>> Findings(DiagnosticAnalyzer analyzer, string code, params AdditionalText[] files)
    {
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path));
        var compilation = CSharpCompilation.Create("Test", [CSharpSyntaxTree.ParseText(code)], references,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        Assert.DoesNotContain(compilation.GetDiagnostics(), found => found.Severity == DiagnosticSeverity.Error);

        return await compilation.WithAnalyzers([analyzer], new AnalyzerOptions([.. files])).GetAnalyzerDiagnosticsAsync();
    }
}
