namespace UIMark;

/// <summary>Knows which buttons and tabs bear a red dot.</summary>
public class MarkMgr;
