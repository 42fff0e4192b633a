/*
 * Gives the analyser a class and a list of public names, and expects a finding for each name that
 * the class no longer bears out. Names in kept still match and must stay silent; those in lost are
 * gone or differ in type, value, setter, mark or static. NameList passes both to the compilation
 * as an additional file that exists only in memory.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;
using OrrinEngine.Analyzers;

namespace OrrinEngine.Tests;

public class PublicNameAnalyzerTests
{
    const string Code = """
        using OrrinEngine;
        namespace Hangar;
        public class Plane(int id)
        {
            public const int Wheels = 3;
            [Stored] float fuel;
            [Stored("load")] public float Cargo = 1;
            public static event System.Action? Crashed;
            public int Id { get; private set; } = id;
            public string? Name { get; set; }
            public void Fly(float height, bool fast = false) => fuel -= fast ? 2 * height : height;
            public static void Crash() => Crashed?.Invoke();
            public override string ToString() => $"{Id}";
            protected void Land() { }
            public enum Part { Wing = 1 }
        }
        """;

    [Fact]
    public async Task ListedNamesThatAreGoneOrChangedAreRefused()
    {
        // An optional parameter counts as two forms: Fly(float, bool fast = false) satisfies both
        // Fly(float) and Fly(float, bool).
        string[] kept =
        [
            "Hangar.Plane", "Hangar.Plane.Plane(int)", "Hangar.Plane.Wheels = 3", "Hangar.Plane.fuel: [Stored] float", "Hangar.Plane.Id: int",
            "Hangar.Plane.Name: string", "Hangar.Plane.Name.set", "Hangar.Plane.Fly(float)", "Hangar.Plane.Fly(float, bool)", "Hangar.Plane.Part.Wing = 1",
            "Hangar.Plane.Crash(): static", "Hangar.Plane.Crashed: static", "Hangar.Plane.Cargo: [Stored(\"load\")] float",
            "Hangar.Plane.Cargo: [Stored] float", "Hangar.Plane.Cargo: float", // it has got its short name and its mark since
        ];
        // Most of these are near misses of the code above: Id has only a private setter, Wheels is
        // 3 and not 4, and Crash has become static.
        string[] lost =
        [
            "Hangar.Glider", "Hangar.Plane.Plane()", "Hangar.Plane.Wheels = 4", "Hangar.Plane._fuel: float", "Hangar.Plane.Id.set",
            "Hangar.Plane.Name: int", "Hangar.Plane.Fly(int)", "Hangar.Plane.Part.Wing = 0",
            "Hangar.Plane.Fly(float): static", "Hangar.Plane.Crash()", "Hangar.Plane.Id: [Stored] int", "Hangar.Plane.fuel: [Stored(\"f\")] float",
        ];
        var found = await Analysis.Findings(new PublicNameAnalyzer(), Code, new NameList([.. kept, .. lost]));
        // The message has the name between apostrophes, so the second piece of the split is the
        // name. Findings must come in the order of the list.
        Assert.Equal(lost, found.Select(name => name.GetMessage().Split('\'')[1]));
    }

    sealed class NameList(string[] names) : AdditionalText
    {
        public override string Path => "src/PublicNames.txt";

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(string.Join('\n', names));
    }
}
