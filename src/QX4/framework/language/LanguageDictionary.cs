public class LanguageDictionary : SerializableDictionary<string, string>;
