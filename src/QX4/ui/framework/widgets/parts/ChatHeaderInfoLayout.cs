/// <summary>The header line of a chat message: team, sender and time.</summary>
public class ChatHeaderInfoLayout : SceneBehaviour
{
    [Stored] public Text? Text;
    [Stored] public float MaxTeamNameWidth = 400;
    [Stored] public float MaxUserAliasWidth = 400;

    /// <param name="time">Milliseconds since the start of the year 1, in UTC.</param>
    /// <param name="teamTitle">Not used.</param>
    public void Set(string? teamName, string? userAlias, long time, int teamTitle)
    {
        if (!Text.Exists()) return;
        var (team, alias) = (Fit(teamName, MaxTeamNameWidth), Fit(userAlias, MaxUserAliasWidth));
        var ticks = Math.Clamp(time, 0, DateTime.MaxValue.Ticks / TimeSpan.TicksPerMillisecond) * TimeSpan.TicksPerMillisecond;
        var moment = new DateTime(ticks, DateTimeKind.Utc).ToLocalTime();
        Text.text = (team == "" ? "" : $"<color=#ECCA42FF>【{team}】</color> ") + FormattableString.Invariant($"{alias} <color=#B2BBC8FF>{moment:HH:mm:ss}</color>");
    }

    public float GetPreferredWidth(string text) => TextComponentUtils.GetPreferredWidth(Text, text);

    /// <summary>Removes characters from the end until the text fits. The first one is always kept.</summary>
    public string GetTruncateText(string? text, float maxWidth, out float preferredWidth)
    {
        preferredWidth = 0;
        if (!Text.Exists() || string.IsNullOrEmpty(text)) return "";
        while ((preferredWidth = GetPreferredWidth(text)) > maxWidth && TextComponentUtils.StartOf(text, text.Length - 1) is { Length: > 0 } shorter) text = shorter;
        return text;
    }

    protected override void OnValidate()
    {
        if (!Text.Exists()) Text = GetComponent<Text>();
    }

    /// <summary>Shortens a name to a width. Names come from other players, so tags in them must not take effect.</summary>
    string Fit(string? name, float width) => TextComponentUtils.GetTextEllipsis(Text, (name ?? "").Replace('<', '‹').Replace('>', '›'), width);
}
