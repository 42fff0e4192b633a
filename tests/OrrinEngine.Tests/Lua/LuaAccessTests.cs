/*
 * Checks which members a script can reach when types and members carry the NotForScripts and
 * ReadOnlyForScripts marks. Each case hands a fresh Account to a new environment and runs one line
 * of Lua; a LuaException means that the way was closed.
 */
namespace OrrinEngine.Tests.Lua;

public class LuaAccessTests
{
    [Theory]
    [InlineData("return account.Name", true)]
    [InlineData("return account.Level", true)]
    [InlineData("account.Level = 2", false)]
    [InlineData("account:set_Level(2)", false)]
    [InlineData("return account.Token", false)]
    [InlineData("return account:get_Token()", false)]
    [InlineData("return account:GetType().Key", false)]
    [InlineData("return account:GetType()('token')", false)]
    [InlineData("account:SignOut()", false)]
    [InlineData("return account.Session.Id", false)]
    [InlineData("return account.Session:GetType()", false)]
    public void MarkedMembersAreOutOfReach(string script, bool isAllowed)
    {
        Engine.Reset();
        using var env = new LuaEnv();
        env.Set("account", new Account("token"));
        // No exception at all also passes the "is not" test, so true stands for a script that ran
        // through.
        Assert.Equal(isAllowed, Record.Exception(() => env.Run(script)) is not LuaException);
    }

    [Fact]
    public void AMarkedTypeHasNoName() => Assert.DoesNotContain(typeof(Session), new LuaClasses(typeof(Session)).Types);

    /// <summary>
    /// The method target puts the mark on the primary constructor, not on the class: Name stays
    /// readable while calling the type with 'token' fails.
    /// </summary>
    [method: NotForScripts]
    public sealed class Account(string token)
    {
        [NotForScripts] public const string Key = "key";

        public string Name = "Ann";
        public Session Session = new();

        [ReadOnlyForScripts] public int Level { get; set; }

        [NotForScripts] public string Token { get; private set; } = token;

        [NotForScripts] public void SignOut() => Token = "";
    }

    [NotForScripts]
    public sealed class Session
    {
        public int Id = 1;
    }
}
