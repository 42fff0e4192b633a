/// <summary>All texts of one language, as the asset package has them.</summary>
public class Language : DataAsset
{
    [Stored] public LanguageDictionary Dict = [];
}
