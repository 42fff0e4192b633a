namespace Zarn;

/// <summary>The functions of the screen recorder package that the game uses.</summary>
public interface IScreenRecorder
{
    bool IsRecording { get; }

    /// <param name="available">Called after each recording with its path, or with null if it has none.</param>
    void Prepare(bool useMicrophone, Action<string?> available);

    /// <param name="done">Called with the error, or with null after a success.</param>
    void Start(Action<string?> done);

    /// <inheritdoc cref="Start"/>
    void Stop(Action<string?>? done);

    void Flush();

    /// <summary>Saves the last recording under a name that the package chooses.</summary>
    /// <param name="done">Called with the path and null, or with null and the error.</param>
    void Save(Action<string?, string?> done);
}
