public enum MessengerMode
{
    /// <summary>Broadcasting without listeners does nothing.</summary>
    DontRequireListener = 0,

    /// <summary>Broadcasting without listeners is an error.</summary>
    RequireListener = 1,
}
