public enum AutoPlayMode : byte
{
    /// <summary>The particle system emits by itself.</summary>
    Default = 0,

    /// <summary>The <see cref="UIParticleSystem"/> emits a fixed number at fixed intervals.</summary>
    Customize = 1,
}
