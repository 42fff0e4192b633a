namespace VistaExtend;

/// <summary>Brings the index of the toggle that was switched on.</summary>
public sealed class RadioEvent : UiEvent<int>;
