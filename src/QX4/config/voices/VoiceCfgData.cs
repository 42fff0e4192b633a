namespace Zarn;

/// <summary>The audio clips of each line spoken in battle, in Chinese and for all other languages.</summary>
public class VoiceCfgData : TextCfgData
{
    /// <summary>Random numbers for voices alone. They run in real time, so with <see cref="Rng"/> they would change how a seeded battle goes.</summary>
    [KeptState("No result depends on it.")]
    internal static readonly RandomSource Dice = new(Environment.TickCount);

    readonly Dictionary<string, string[]> chinaVoiceDic = [];
    readonly Dictionary<string, string[]> globalVoiceDic = [];

    public override string ConfigFileName => "voiceCfg";

    public override void Load(string? cfgDataContent)
    {
        var table = TryParse(cfgDataContent);
        ParseVoice(DataUtil.TryGetDictionary(table, "China"), chinaVoiceDic);
        ParseVoice(DataUtil.TryGetDictionary(table, "Global"), globalVoiceDic);
    }

    /// <summary>A random clip of a line. A name without clips is a clip id itself.</summary>
    public string GetClipId(string voiceName) =>
        GetVoiceDic(LanguageManager.CurrentLanguage).TryGetValue(voiceName, out var clips) && clips.Length > 0 ? RandomChoose(clips) : voiceName;

    public Dictionary<string, string[]> GetVoiceDic(SystemLanguage language) => IsChinese(language) ? chinaVoiceDic : globalVoiceDic;

    public static bool IsChinese(SystemLanguage language) =>
        language is SystemLanguage.Chinese or SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional;

    public static T RandomChoose<T>(T[] array) => array[Dice.Range(0, array.Length)];

    /// <summary>The names of all lines that have Chinese clips.</summary>
    [PublicApi]
    public IEnumerable<string> GetAllVoiceNames() => chinaVoiceDic.Keys;

    /// <summary>Reads the clips of one language. Names that begin with two slashes are comments.</summary>
    public void ParseVoice(Dictionary<string, object?>? section, Dictionary<string, string[]> map)
    {
        map.Clear();
        foreach (var (name, value) in CfgRead.Rows(section))
        {
            if (CfgRead.IsComment(name)) continue;
            var clips = value as List<object?> ?? throw new FormatException($"\"{name}\" is no list of clips.");
            map[name] = [.. clips.Select(clip => clip as string ?? throw new FormatException($"\"{name}\" has a clip that is no text."))];
        }
    }
}
