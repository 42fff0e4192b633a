namespace VistaExtend;

/// <summary>Raised with the index of the toggle that was switched on.</summary>
public sealed class RadioEvent : UiEvent<int>;
