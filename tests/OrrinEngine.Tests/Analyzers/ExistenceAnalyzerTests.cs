/*
 * Feeds the analyser a small program made of two lists of statements and expects a finding on each
 * line of Refused and on none of Allowed. The types around them set the limits: IFace is
 * implemented by Part alone and counts as an engine object, while IMixed is also implemented by
 * Plain and does not.
 */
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
        // Both lists are inserted at column 0, so the reported source lines equal the lines of
        // Refused, in the same order and without added indentation.
        Assert.Equal(Refused.Split('\n'), await Analysis.RefusedLines(new ExistenceAnalyzer(), code));
    }
}
