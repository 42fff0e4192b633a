using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Zarn;

/// <summary>
/// Converts a chat message for a <see cref="LinkImageText"/>: shared planes and team invitations become links, and tags typed by the sender become
/// plain text.
/// </summary>
public static partial class ChatMsgConvert
{
    static readonly Regex planeToken = new("<confusion:Plane_([^>]*)>", RegexOptions.NonBacktracking);
    static readonly Regex teamToken = new("<confusion:Team_([^>]*)>", RegexOptions.NonBacktracking);

    /// <param name="href">The last link in the message; null if it has none.</param>
    public static string SendLinkCheck(string sendStr, out IHref? href)
    {
        var sharesPlanes = planeToken.IsMatch(sendStr); // invitations in such a message are not converted
        var shown = new StringBuilder();
        var done = 0;
        href = null;
        foreach (Match token in (sharesPlanes ? planeToken : teamToken).Matches(sendStr))
        {
            var argument = token.Groups[1].Value;
            if ((sharesPlanes ? ConvertPlane(argument) : ConvertTeam(argument)) is not var (markup, link)) continue;
            shown.Append(Escape(sendStr[done..token.Index])).Append(markup);
            (href, done) = (link, token.Index + token.Length);
        }

        return shown.Append(Escape(sendStr[done..])).ToString();
    }

    public static string SendLinkCheck(string sendStr) => SendLinkCheck(sendStr, out _);

    public static IHref? GetHref(string sendStr)
    {
        SendLinkCheck(sendStr, out var href);
        return href;
    }

    public static bool TeamInviteCheck(string sendStr) => teamToken.IsMatch(sendStr);

    public static string PackerLink(string alias, string color, string skipWords) => $"<a href={alias}:{color}>{skipWords}</a>";

    public static string PackerImg(string sprite, int size) => $"<quad name={sprite} size={size}/>";

    /// <summary>Prevents tags in a player's text: a '&lt;' before a word becomes '‹'.</summary>
    /// <remarks>U+0338 is dropped, because it would merge with the '&gt;' of one of our own tags and so leave that tag open.</remarks>
    public static string Escape(string words) => TagStart.Replace(words.Replace("\u0338", ""), "‹");

    /// <summary>Prepares a player's name for any label: it gets one line, without any '&lt;' that could form a tag with the surrounding text.</summary>
    public static string EscapeName(string name) => Escape(name).Replace('<', '‹').ReplaceLineEndings(" ");

    /// <param name="argument">"ID" or "ID_Refit_N".</param>
    static (string Markup, IHref Link)? ConvertPlane(string argument)
    {
        var parts = argument.Split('_');
        if (parts is [_, "Refit", .. var refit] && (refit is [] || !TryParse(refit[0], out _))) return null;
        if (!TryParse(parts[0], out var planeId) || !CfgdataProxy.IsHavPlaneEtcInfo(planeId)) return null;
        var color = LocalizeUtils.GetPlaneCatTextColor(CfgdataProxy.GetPlaneCategory(planeId));
        var link = PackerLink($"Plane_{planeId}", color, LocalizeUtils.GetPlaneName(planeId));
        return (link, new PlaneShareHref { Href = link });

        static bool TryParse(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
    }

    /// <param name="argument">"ID", "ALIAS:ID" or "ALIAS:ID:CONTENT".</param>
    static (string Markup, IHref Link)? ConvertTeam(string argument)
    {
        var parts = argument.Split(':');
        var id = parts[Math.Min(1, parts.Length - 1)];
        if (!id.All(letter => char.IsLetterOrDigit(letter) || letter is '_' or '-')) return null; // it could add attributes to the link
        var link = PackerLink($"Team_{id}", "#C3F238FF", LanguageManager.GetValue("JoinTeamLabel"));
        var (alias, content) = (Escape(parts[0]), parts.Length == 3 ? Escape(parts[2]) : LanguageManager.GetValue("GlobalInvitationTip"));
        return ($"<color=#ECCA42FF>【{alias}】</color><color=#FFFFFFFF>{content}</color>     {link}",
            new TeamInviteHref { Href = link, Content = content, TeamAlias = alias });
    }

    [GeneratedRegex(@"<(?!confusion:)(?=[\s/]*[a-zA-Z])")]
    static partial Regex TagStart { get; }
}
