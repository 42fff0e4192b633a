namespace VistaExtend;

/// <summary>Raised with true when a dropdown's list opens, and with false when it closes.</summary>
public sealed class DropdownListVisibleEvent : UiEvent<bool>;
