using UIBinding;

namespace UIBindingExtend;

/// <summary>Two-way binding of an <see cref="EmojiUI.EmojiInputField"/>'s text, including inserted emoji.</summary>
public class VistaEmojiInputBinding : VistaInputBinding;
