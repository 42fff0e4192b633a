namespace Zarn.Varnel;

/// <summary>Options of a call.</summary>
public interface IInvokeOption
{
    /// <summary>Timeout in milliseconds. It is rounded down to whole seconds, so values below 1000 mean no timeout.</summary>
    int Timeout { get; set; }
}
