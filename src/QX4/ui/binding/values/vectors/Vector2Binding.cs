/*
 * Narrows PlainBinding to Vector2 properties; without one, the default vector is read.
 */
namespace UIBinding;

public abstract class Vector2Binding : PlainBinding<Vector2>;
