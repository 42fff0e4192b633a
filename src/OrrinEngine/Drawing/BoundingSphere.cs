namespace OrrinEngine;

public readonly record struct BoundingSphere(Vector3 Center, float Radius);
