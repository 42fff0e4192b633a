namespace SoundMaker;

/// <summary>What came out, measured on the finished file.</summary>
record Measured(Clip Clip, int Channels, double Seconds, double Loudness, double Peak, long Bytes, string Fault);
