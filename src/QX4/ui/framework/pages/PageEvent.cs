/// <summary>An event that brings the page it happened to.</summary>
public sealed class PageEvent : UiEvent<AbstractPage>;
