using UIBinding;

namespace UIBindingExtend;

/// <summary>Keeps an <see cref="EmojiUI.EmojiInputField"/> and the model in step, also when an emoji is inserted.</summary>
public class VistaEmojiInputBinding : VistaInputBinding;
