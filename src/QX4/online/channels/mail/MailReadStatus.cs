namespace Zarn;

public enum MailReadStatus
{
    UnRead = 0,
    Read = 1,
}
