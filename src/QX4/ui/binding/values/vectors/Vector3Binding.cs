/*
 * Narrows PlainBinding to Vector3 properties; without one, the default vector is read.
 */
namespace UIBinding;

public abstract class Vector3Binding : PlainBinding<Vector3>;
