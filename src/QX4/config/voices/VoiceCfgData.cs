namespace Zarn;

/// <summary>The clips for each line that is spoken in battle, in Chinese and for everybody else.</summary>
public class VoiceCfgData : TextCfgData
{
    /// <summary>Not <see cref="Rng"/>: voices run on real time, and must not change how a seeded battle goes.</summary>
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

    /// <summary>One of the line's clips; a name without clips is one itself.</summary>
    public string GetClipId(string voiceName) =>
        GetVoiceDic(LanguageManager.CurrentLanguage).TryGetValue(voiceName, out var clips) && clips.Length > 0 ? RandomChoose(clips) : voiceName;

    public Dictionary<string, string[]> GetVoiceDic(SystemLanguage language) => IsChinese(language) ? chinaVoiceDic : globalVoiceDic;

    public static bool IsChinese(SystemLanguage language) =>
        language is SystemLanguage.Chinese or SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional;

    public static T RandomChoose<T>(T[] array) => array[Dice.Range(0, array.Length)];

    /// <summary>Those that have Chinese clips.</summary>
    public IEnumerable<string> GetAllVoiceNames() => chinaVoiceDic.Keys;

    /// <summary>Names that begin with two slashes are comments.</summary>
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
