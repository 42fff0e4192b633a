/*
 * Contract for data that loads from JSON text, implemented by JsonProfile.
 */
namespace Zarn;

public interface IJsonProfile
{
    void LoadProfile(string jsonContent);

    string? GetJsonContent();
}
