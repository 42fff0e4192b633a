/*
 * Opens MailPage without the handler and mails that MailScene creates first.
 */
namespace Gallery.Pages;

public sealed class EmptyMailScene() : PageScene("MailPage", "A mailbox with nothing in it");
