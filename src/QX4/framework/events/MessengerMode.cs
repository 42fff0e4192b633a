public enum MessengerMode
{
    /// <summary>A broadcast that nobody hears does nothing.</summary>
    DontRequireListener = 0,

    /// <summary>A broadcast that nobody hears is an error.</summary>
    RequireListener = 1,
}
