/*
 * Maps emoji ids to their number of animation frames. Load flattens the packages into one
 * dictionary, in which GetEmojiFrameCnt looks ids up.
 */
namespace Zarn;

/// <summary>The animated emoji of the chat.</summary>
public class EmojiPackageCfgData : TextCfgData
{
    readonly Dictionary<int, int> frameCounts = [];

    public override string ConfigFileName => "chatEMJPackage";

    public override void Load(string? cfgDataContent)
    {
        frameCounts.Clear();
        foreach (var (name, package) in CfgRead.Rows(Parse(cfgDataContent)))
        {
            var emojis = DataUtil.TryGetList(CfgRead.Object(package, name), "emjList") ?? throw new FormatException($"\"{name}\" has no \"emjList\".");
            foreach (var element in emojis)
            {
                var emoji = CfgRead.Object(element, "emjList");
                // Ids must be unique across the packages, not just within one, because Add throws
                // on a repeated key.
                frameCounts.Add(emoji.GetInt("id"), emoji.GetInt("aniFrameCnt"));
            }
        }
    }

    /// <summary>
    /// An unknown id gives 0.
    /// </summary>
    public int GetEmojiFrameCnt(int emojiId) => frameCounts.GetValueOrDefault(emojiId);
}
