/*
 * Sets a user token built from a JSON payload and checks the player id and access level read back
 * from its second, Base64Url part. The constructor resets the engine, so each case starts with the
 * level None.
 */
using System.Buffers.Text;
using System.Text;
using Zarn;

namespace QX4.Tests.Common;

public sealed class TokenTests
{
    public TokenTests() => Engine.Reset();

    /// <summary>
    /// 9007199254740993 is 2^53 + 1, which a double can't hold, so the id must stay a long. An id
    /// that is no number, "ace1", gives 0.
    /// </summary>
    [Theory]
    [InlineData("""{"id":"9007199254740993","acl":3}""", 9007199254740993, AccessLevel.Gm)]
    [InlineData("""{"id":"12","acl":1,"utag":"???>>>~~~"}""", 12, AccessLevel.Tester)]
    [InlineData("""{"id":"ace1"}""", 0, AccessLevel.None)]
    [InlineData("{}", 0, AccessLevel.None)]
    public void ClaimsAreReadFromTheSecondPart(string payload, long id, AccessLevel level)
    {
        Assert.Equal(AccessLevel.None, RoleAccessLevelMgr.GetAccessLevel());
        Identifys.SetUserToken($"head.{Base64Url.EncodeToString(Encoding.UTF8.GetBytes(payload))}.signature", "1");
        Assert.Equal(id, TokenHelper.GetPlayerIdFromToken(Identifys.UserToken!));
        Assert.Equal((level, level != AccessLevel.None), (RoleAccessLevelMgr.GetAccessLevel(), RoleAccessLevelMgr.IsTester()));
    }

    /// <summary>
    /// "bnVsbA" decodes to the JSON text null.
    /// </summary>
    [Theory]
    [InlineData("whole", "The token has no payload")]
    [InlineData("a..c", "输入字符串为空")]
    [InlineData("a.abcde.c", "无效的 Base64 字符串: ")]
    [InlineData("a.bnVsbA.c", "The token's payload")]
    public void AMalformedTokenIsRefused(string token, string message) =>
        Assert.StartsWith(message, Assert.Throws<ArgumentException>(() => TokenHelper.GetAccessLevelFromToken(token)).Message);
}
