/// <summary>A text with links and emoji.</summary>
public class LinkImageText : CustomText;
