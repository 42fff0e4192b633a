/*
 * Gives long presses their own argument type, with all data from Gesture.
 */
namespace OrrinEngine;

public sealed class LongPressGesture : Gesture;
