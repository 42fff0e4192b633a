/// <summary>A step in the navigation history: a base page and the pages opened on it.</summary>
/// <remarks>The records list names from the oldest to the newest, five at most: a sixth takes the fifth's place.</remarks>
public class PagePathPoint
{
    public static readonly string StartPageName = "MainPage";
    public static readonly int stackCapacity = 5;

    public string basePageName = "";
    public readonly Stack<string> returnablePageNameRecord = new(stackCapacity);
    public readonly Stack<string> otherPageNameRecord = new(stackCapacity);

    /// <summary>Moves a name to the top of a stack.</summary>
    public static void AddPageToRecord(string pageName, Stack<string> record)
    {
        // Clearing and refilling takes several steps, so RemovePageFromRecord locks the same
        // stack.
        lock (record)
        {
            // A stack lists its top first. Here the top is the oldest name, so names[^1] is the
            // newest.
            var names = record.ToList();
            // With A, B, C, D, E on record, adding F drops E and gives A, B, C, D, F. Adding E
            // again changes nothing.
            if (names.Count >= stackCapacity && names[^1] != pageName) names.RemoveAt(names.Count - 1);
            names.Remove(pageName);
            names.Add(pageName);
            Fill(record, names);
        }
    }

    public static void RemovePageFromRecord(string pageName, Stack<string> record)
    {
        // ToList must finish the filtering before Fill clears the stack, or the query would read
        // an empty one.
        lock (record) Fill(record, record.Where(name => name != pageName).ToList());
    }

    public void RecordPage(string pageName, PageType pageType)
    {
        if (pageName != "" && RecordOf(pageType) is { } record) AddPageToRecord(pageName, record);
    }

    public void DeRecordPage(string pageName, PageType pageType)
    {
        if (pageName != "" && RecordOf(pageType) is { } record) RemovePageFromRecord(pageName, record);
    }

    public void RemoveReturnablePageRecord(string pageName) => RemovePageFromRecord(pageName, returnablePageNameRecord);

    public void ClearRecord()
    {
        returnablePageNameRecord.Clear();
        otherPageNameRecord.Clear();
    }

    public override string ToString() =>
        $"BasePage: {basePageName}, PopPages: 个数{returnablePageNameRecord.Count}, 内容{Json.Write(returnablePageNameRecord.ToList())}, " +
        $"OtherPages: 个数{otherPageNameRecord.Count}, 内容{Json.Write(otherPageNameRecord.ToList())}";

    static void Fill(Stack<string> record, List<string> names)
    {
        record.Clear();
        // Pushing from the last name to the first leaves the first on top, so the stack lists the
        // names in the given order.
        for (var i = names.Count - 1; i >= 0; i--) record.Push(names[i]);
    }

    /// <summary>
    /// Null means that the type isn't recorded, and RecordPage and DeRecordPage then do nothing.
    /// </summary>
    Stack<string>? RecordOf(PageType pageType) => pageType switch
    {
        PageType.PopPage => returnablePageNameRecord,
        PageType.TipPage => otherPageNameRecord,
        _ => null,
    };
}
