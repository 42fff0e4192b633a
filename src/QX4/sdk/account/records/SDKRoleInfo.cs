using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>A role in the format of the channel's SDK.</summary>
public class SDKRoleInfo
{
    [JsonProperty("sdkAccountId")] public string? SdkAccountId { get; set; }
    [JsonProperty("sdkAccountKey")] public string? SdkAccountKey { get; set; }
    [JsonProperty("roleId")] public string? RoleId { get; set; }
    [JsonProperty("roleName")] public string? RoleName { get; set; }
    [JsonProperty("roleLevel")] public int RoleLevel { get; set; }
    [JsonProperty("serverId")] public string? ServerId { get; set; }
    [JsonProperty("serverName")] public string? ServerName { get; set; }
    [JsonProperty("createTime")] public long CreateTime { get; set; }
    [JsonProperty("ext")] public Dictionary<string, string>? Ext { get; set; }
}
