/// <summary>
/// Finds listed words in a text, also written b-a-d, b a d, baaad, BAD or in full-width letters. Words of Latin letters and digits
/// are found as whole words only, so "shell" holds no "hell", and "in 5 s hit him" no word that begins with the s.
/// </summary>
sealed class WordMatcher
{
    const char FullWidthFirst = '\uFF01';
    const char FullWidthLast = '\uFF5E';
    const int FullWidthShift = 0xFEE0;

    /// <summary>Nobody reads a word that is drawn out further, and long texts of one letter stay quick to search.</summary>
    const int MostFillers = 50;

    readonly Node root = new();
    HashSet<char> skipped;

    public WordMatcher(IEnumerable<string> words, string skipList)
    {
        skipped = [.. skipList];
        foreach (var word in words)
        {
            var node = root;
            foreach (var c in word) node = node.Add(Fold(c));
            node.IsWord = true;
        }
    }

    public void SetSkipWords(string skipList) => skipped = [.. skipList];

    public bool ContainsAny(string text)
    {
        for (var i = 0; i < text.Length; i++)
            if (LengthAt(text, i) > 0)
                return true;

        return false;
    }

    public string Replace(string text, char mask)
    {
        var masked = text.ToCharArray();
        for (var i = 0; i < text.Length; i++) // also within a word: the next one may begin there
            masked.AsSpan(i, LengthAt(text, i)).Fill(mask);

        return new string(masked);
    }

    /// <summary>Length of the longest word that begins there; 0 when none does.</summary>
    int LengthAt(string text, int start)
    {
        if (start > 0 && AreOneWord(text[start - 1], text[start])) return 0;
        var isEnding = start > 1 && text[start - 1] is '\'' or '’' && AreOneWord(text[start - 2], text[start]); // "let's-hit" is harmless
        var node = root;
        var last = '\0';
        var length = 0;
        var fillers = 0;
        for (var i = start; i < text.Length; i++)
        {
            var c = Fold(text[i]);
            if (node.Find(c) is { } next)
                (node, last) = (next, c);
            else if (node == root || (c != last && (isEnding || !IsFiller(text, i))) || ++fillers > MostFillers)
                break;

            if (node.IsWord && c == last && (i + 1 == text.Length || !AreOneWord(text[i], text[i + 1]))) length = i + 1 - start;
        }

        return length;
    }

    /// <summary>True if a word can go on after this character. Blanks and apostrophes part harmless words too, so only a single letter may follow them.</summary>
    bool IsFiller(string text, int i)
    {
        if (!skipped.Contains(text[i])) return false;
        var partsWords = char.IsWhiteSpace(text[i]) || text[i] is '\'' or '’';
        return !partsWords || i + 2 >= text.Length || !AreOneWord(text[i + 1], text[i + 2]);
    }

    static bool AreOneWord(char a, char b) => char.IsAsciiLetterOrDigit(a) && char.IsAsciiLetterOrDigit(b);

    static char Fold(char c) => char.ToLowerInvariant(c is >= FullWidthFirst and <= FullWidthLast ? (char)(c - FullWidthShift) : c);

    sealed class Node
    {
        Dictionary<char, Node>? next;

        public bool IsWord;

        public Node? Find(char c) => next?.GetValueOrDefault(c);

        public Node Add(char c)
        {
            next ??= [];
            if (!next.TryGetValue(c, out var node)) next[c] = node = new Node();
            return node;
        }
    }
}
