namespace OrrinEngine;

public enum LandscapeKind
{
    /// <summary>Mountains, woods and fields, with a small town.</summary>
    Island,

    /// <summary>A large city between the sea and the desert.</summary>
    City,
}
