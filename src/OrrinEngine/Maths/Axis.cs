namespace OrrinEngine;

public enum Axis
{
    X,
    Y,
    Z,
}
