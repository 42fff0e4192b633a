using System.Collections.Frozen;

namespace OrrinEngine;

/// <summary>All that came back, or what went wrong.</summary>
sealed record HttpAnswer(HttpResult Result, string Error = "", int Status = 0)
{
    public static readonly HttpAnswer None = new(HttpResult.InProgress);

    public byte[] Data { get; init; } = [];

    public IReadOnlyDictionary<string, string> Headers { get; init; } = FrozenDictionary<string, string>.Empty;
}
