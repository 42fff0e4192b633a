/// <summary>An event with the page that raised it.</summary>
public sealed class PageEvent : UiEvent<AbstractPage>;
