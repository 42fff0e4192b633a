namespace VistaExtend;

/// <summary>True when a dropdown's list opens, false when it closes.</summary>
public sealed class DropdownListVisibleEvent : UiEvent<bool>;
