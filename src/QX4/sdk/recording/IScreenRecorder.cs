namespace Zarn;

/// <summary>The functions of the screen recorder package that the game uses.</summary>
public interface IScreenRecorder
{
    bool IsRecording { get; }

    /// <param name="available">Gets the path of each finished recording, when it has one.</param>
    void Prepare(bool useMicrophone, Action<string?> available);

    /// <param name="done">Gets the error, or null after a success.</param>
    void Start(Action<string?> done);

    /// <inheritdoc cref="Start"/>
    void Stop(Action<string?>? done);

    void Flush();

    /// <summary>Saves the last recording under a name that the package chooses.</summary>
    /// <param name="done">Gets the path and no error, or the error.</param>
    void Save(Action<string?, string?> done);
}
