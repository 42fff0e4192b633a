namespace OrrinEngine;

/// <summary>When a routine began to wait.</summary>
public readonly record struct WaitStart(double Now, double Real, int Frame);
