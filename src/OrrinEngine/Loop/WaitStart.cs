namespace OrrinEngine;

/// <summary>The time at which a routine began to wait.</summary>
public readonly record struct WaitStart(double Now, double Real, int Frame);
