/*
 * Judges one typed character by the rule and the text around its position, and returns it, its
 * capital or '\0'. It keeps no state and does not check the text already there.
 */
namespace OrrinEngine;

/// <summary>Decides which characters an input field takes.</summary>
static class CharacterRules
{
    const string EmailSigns = "!#$%&'*+-/=?^_`{|}~";

    /// <returns>The character to insert, maybe another one; '\0' refuses it.</returns>
    public static char Apply(CharacterValidation validation, string text, int position, char typed)
    {
        // '\0' stands for a missing neighbour. It is not a letter, so a name can't begin with a
        // space and its first letter becomes a capital.
        var before = position > 0 ? text[position - 1] : '\0';
        var after = position < text.Length ? text[position] : '\0';
        var isTaken = validation switch
        {
            CharacterValidation.Integer => IsNumeric(text, position, typed),
            CharacterValidation.Decimal => IsNumeric(text, position, typed) || (typed == '.' && !text.Contains('.') && after != '-'),
            CharacterValidation.Alphanumeric => char.IsAsciiLetterOrDigit(typed),
            CharacterValidation.EmailAddress => char.IsAsciiLetterOrDigit(typed) || EmailSigns.Contains(typed) ||
                (typed == '@' && !text.Contains('@')) || (typed == '.' && before != '.' && after != '.'),
            CharacterValidation.Name => char.IsLetter(typed) || (typed is ' ' or '\'' && char.IsLetter(before) && after is not (' ' or '\'')),
            _ => true,
        };
        if (!isTaken) return '\0';
        return validation == CharacterValidation.Name && !char.IsLetter(before) ? char.ToUpperInvariant(typed) : typed;
    }

    /// <summary>
    /// Nothing may come before a minus sign: in "-5" a digit is refused at position 0 but taken at
    /// 1.
    /// </summary>
    static bool IsNumeric(string text, int position, char typed) =>
        char.IsAsciiDigit(typed) ? !(position == 0 && text.StartsWith('-')) : typed == '-' && position == 0 && !text.StartsWith('-');
}
