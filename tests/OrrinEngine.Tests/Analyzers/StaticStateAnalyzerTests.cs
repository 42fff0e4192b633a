/*
 * Checks which static members the analyser refuses when no reset method restores them and no
 * KeptState mark excuses them. The sample marks its own expected findings, so a new case needs
 * only a line in Code, with or without the marker.
 */
using OrrinEngine.Analyzers;

namespace OrrinEngine.Tests;

public class StaticStateAnalyzerTests
{
    [Fact]
    public async Task StaticsThatAreNeitherResetNorKeptAreRefused()
    {
        // lives is reset directly and waves through the setter of Waves, and both count. The
        // generic Forgotten is refused at its reset method, while Registered passes because its
        // static constructor adds the hook.
        const string Code = """
            using System;
            using System.Collections.Generic;
            using OrrinEngine;
            class Game
            {
                static int score; // refused
                static bool IsOver { get; set; } // refused
                static event Action? Ended; // refused
                static readonly List<int> kills = []; // refused
                static readonly int[] table = [1, 2];
                static int lives, waves;
                static Camera? camera;
                [KeptState("A cache.")] static string? cache;
                static int Waves { set => waves = value; }
                static void Play() => score++;
                [ResetState] static void Reset() => (lives, Waves) = (3, 0);
            }
            class Forgotten<T>
            {
                static T? one;
                [ResetState] static void Reset() => one = default; // refused
            }
            class Registered<T>
            {
                static T? one;
                static Registered() => Engine.AddResetHook(Reset);
                [ResetState] static void Reset() => one = default;
            }
            """;
        // The marker must end its line, since EndsWith picks out the expected lines.
        Assert.Equal(Code.Split('\n').Where(line => line.EndsWith("// refused")), await Analysis.RefusedLines(new StaticStateAnalyzer(), Code));
    }
}
