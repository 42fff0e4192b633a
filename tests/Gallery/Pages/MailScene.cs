/*
 * Creates the MailHandler, gives it 500 generated mails, opens the page and then one mail. The
 * handler must exist before its Inst is used, and the list must be set before the page shows it.
 */
using Zarn;

namespace Gallery.Pages;

/// <summary>Five hundred mails, some with rewards, unread or with long texts.</summary>
public sealed class MailScene() : PageScene("MailPage", "Mail with rewards, reports and logs")
{
    static readonly string[] titles = ["Welcome", "A title that is much too long for a row of the list, however wide the window may be", "<color=red>Maintenance</color>", "Season reward"];

    protected override void Show(string page)
    {
        new WorldObject("Mail").AddComponent<MailHandler>();
        // Ids fall from 500 to 1 and times go back two hours per mail, so the newest comes first.
        // The text grows by 20 paragraphs a mail: 1, 21, 41 and so on. Odd indices carry an
        // attachment, and ReadStatus changes after every third mail.
        MailHandler.Inst.ZarnMail.SysMailList = [.. Enumerable.Range(0, 500).Select(i => new SysMail
        {
            id = 500 - i, Title = titles[i % titles.Length], Content = string.Join("\n\n", Enumerable.Repeat("Here is something for your first flights. Good luck up there!", 1 + i * 20)),
            CreateAt = 1700000000 - i * 7200, Attachment = i % 2 == 0 ? "" : """{"Gold":500,"Diamond":20}""", ReadStatus = i / 3 % 2, ReceiveStatus = i % 2,
        })];
        base.Show(page);
        Run("local mail = luaPageMgr:GetPage('MailPage') mail:Open(mail.model.Records[2])");
    }
}
