namespace Zarn;

/// <summary>The rights that a login token grants.</summary>
[EnumGenerator]
public enum AccessLevel
{
    [Display("无权限")] None = 0,
    [Display("测试人员")] Tester = 1,
    [Display("观战裁判")] Judge = 2,
    [Display("普通GM")] Gm = 3,
    [Display("管理员")] Admin = 4,
}
