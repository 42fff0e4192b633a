/*
 * Checks the account rules of the SDK server: codes, passwords, sessions, guests, deletion, and
 * what is kept on disk. The tests send verbs as the device "desk" through Ok and Refused, which
 * check the code of the reply. Time moves only when a test calls Pass, so everything between two
 * calls happens at the same instant. LastCode is the newest code sent to anyone, so a test has to
 * use or store it before it asks for another.
 */
using System.Buffers.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Servers.Sdk;

namespace QX4.Tests.StandIns;

public class SdkServerAccountTests : SdkServerFixture
{
    [Fact]
    public async Task AnAccountSurvivesARestartAndNoSecretIsSaved()
    {
        var folder = Directory.CreateTempSubdirectory("qx4-accounts");
        try
        {
            // The fixture starts without a folder, so this restart gives the server one to save
            // in. The second restart reads it back.
            await Restart(folder.FullName);
            var login = await Register();
            var session = $"{login["sessionToken"]}";
            var order = await Ok("createorder", SignedOrder(login, "6"));
            var keys = Server.Keys;
            await Restart(folder.FullName);

            Assert.Equal(keys, Server.Keys);
            var resumed = await Ok("loginwithsessionandaccounttype", session, "Official", NoExtra);
            // The middle one of the token's parts, which are separated by dots, holds the claims
            // as Base64Url JSON.
            var claims = JsonNode.Parse(Base64Url.DecodeFromChars($"{resumed["userToken"]}".Split('.')[1]))!;
            Assert.Equal(($"{login["roleId"]}", 0, 4m), ((string)claims["id"]!, (int)claims["acl"]!, (decimal)resumed["accountBalance"]!["balance"]!));
            await Ok("queryorder", $"{order["purchaseToken"]}");
            var saved = File.ReadAllText(Path.Combine(folder.FullName, "world.json"));
            // JSON writes the "ä" of the password as an escape, so a search for the plain text
            // would find nothing even if the password were there. The escaped form is searched for
            // instead.
            Assert.All([session, JsonEncodedText.Encode(Password).Value], secret => Assert.DoesNotContain(secret, saved));
            // The password still works after the restart, and the case of the address does not
            // matter.
            await Ok("loginwithusernameandpass", Email.ToUpperInvariant(), Desk.Encrypt(Password), NoExtra);

            var settings = Path.Combine(folder.FullName, "client.json");
            Web.WriteClientSettings(settings, Server, roomPort: 1);
            var client = JsonNode.Parse(File.ReadAllText(settings))!["sdk"]!;
            Assert.Equal((keys.AppKey, keys.PublicKeyXml()), ($"{client["appKey"]}", $"{client["publicKey"]}"));
            // In an RSA key written as XML, the D element is the private exponent, which must not
            // reach the client.
            Assert.DoesNotContain("<D>", $"{client["publicKey"]}");
            using var probe = new HttpClient(new SocketsHttpHandler { UseProxy = false });
            Assert.NotEmpty(await probe.GetStringAsync($"{client["host"]}"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public async Task ACodeWorksOnceForItsPurposeAndNotForLong()
    {
        const string send = "requestemailverifycodewithspecialemail", signIn = "loginwithemailandverifycode";
        await Register();
        // Registering has used up this code already.
        await Refused(ErrorCode.VerifyCodeIncorrect, signIn, Email, LastCode, NoExtra);

        // A code that was used does not hold up the next request, but one that is still open does,
        // as the following line shows.
        await Ok(send, Email);
        await Refused(ErrorCode.VerifyCodeSendTooFrequent, send, Email);
        // This code was sent for signing in, so it cannot reset a password.
        await Refused(ErrorCode.VerifyCodeIncorrect, "resetpasswordwithverifycode", Email, LastCode, Desk.Encrypt("another"));
        // Ten minutes are enough for the code to expire and for a new one to be allowed.
        Pass(TimeSpan.FromMinutes(10));
        await Refused(ErrorCode.VerifyCodeIncorrect, signIn, Email, LastCode, NoExtra);

        await Ok(send, Email);
        for (var guess = 0; guess < 5; guess++) await Refused(ErrorCode.VerifyCodeIncorrect, signIn, Email, $"{guess}", NoExtra);
        // Five wrong guesses have spent the code, so now even the right one is refused.
        await Refused(ErrorCode.VerifyCodeIncorrect, signIn, Email, LastCode, NoExtra);
    }

    [Fact]
    public async Task ANewPasswordEndsTheOldOneAndEveryOtherSession()
    {
        var session = $"{(await Register())["sessionToken"]}";
        // A second device logs in to the same account, which leaves two sessions open side by
        // side.
        var laptop = (await Device("laptop").Send("loginwithusernameandpass", Email, Desk.Encrypt(Password), NoExtra))["data"]!;
        Assert.Equal(["The desk", "The laptop"], laptop["loginDeviceInfos"]!.AsArray().Select(device => $"{device!["deviceName"]}"));

        await Ok("requestemailverifycode", session, "ResetPass");
        // The refused password must not use up the code, because the next call sends the same one
        // again.
        await Refused(ErrorCode.PasswordRequirementNotMet, "changepassword", session, LastCode, "Email", Desk.Encrypt("short"), NoExtra);
        var changed = await Ok("changepassword", session, LastCode, "Email", Desk.Encrypt("another"), NoExtra);

        // The change hands out a new session, and the two older ones end, including the one that
        // asked for it.
        await Ok("getuserdata", $"{changed["sessionToken"]}");
        await Refused(ErrorCode.TokenInvalid, "getuserdata", session);
        await Refused(ErrorCode.TokenInvalid, "getuserdata", $"{laptop["sessionToken"]}");
        await Refused(ErrorCode.AccountOrPasswordIncorrect, "loginwithusernameandpass", Email, Desk.Encrypt(Password), NoExtra);
        var again = await Ok("loginwithusernameandpass", Email, Desk.Encrypt("another"), NoExtra);
        // Removing a device ends its session, even when the device removes itself.
        await Ok("removelogindevice", $"{again["sessionToken"]}", "desk");
        await Refused(ErrorCode.TokenInvalid, "getuserdata", $"{again["sessionToken"]}");
    }

    [Fact]
    public async Task ChangingTheEmailNeedsProofOfBothAddresses()
    {
        const string next = "next@example.org";
        await Register("taken@example.org");
        var session = $"{(await Register())["sessionToken"]}";
        await Ok("requestemailverifycodewithspecialemail", next);
        // Stored now, because the request for the proof below makes another code the last one.
        var nextCode = LastCode;
        // Binding is only for an account without an address, and this one was registered with one.
        await Refused(ErrorCode.EmailBound, "bindingemail", session, next, nextCode, NoExtra);
        await Refused(ErrorCode.VerifySessionError, "changeemail", session, "", next, nextCode, NoExtra);

        await Ok("requestemailverifycode", session, "ChangeEmail");
        // The code sent to the old address buys a proof, which stands for the first of the two
        // addresses. The reply's data is the proof itself.
        var proof = $"{await Ok("getsessiontokenbyverifycode", session, LastCode, "Email")}";
        // The address that is taken is reported although the code belongs to another one. Neither
        // the proof nor the code is spent, since the next call succeeds with both.
        await Refused(ErrorCode.EmailAlreadyInUse, "changeemail", session, proof, "taken@example.org", nextCode, NoExtra);
        Assert.Equal(next, $"{(await Ok("changeemail", session, proof, next, nextCode, NoExtra))["newEmail"]}");
        await Refused(ErrorCode.TokenInvalid, "getuserdata", session);
    }

    [Fact]
    public async Task AGuestKeepsItsAccountUntilItBindsAPhone()
    {
        string[] guest = ["official", "Guest", """{"accountId":"desk"}"""];
        var role = $"{(await Ok("thirdpartlogin", guest))["roleId"]}";
        // The same guest logs in again, and the role compared at the end is the one from the first
        // login.
        var login = await Ok("thirdpartlogin", guest);
        await Ok("requestphoneverifycodewithspecialphone", Phone);
        await Ok("bindingphonenumber", $"{login["sessionToken"]}", Phone, LastCode, NoExtra);

        await Refused(ErrorCode.GuestAccountAlreadyBoundUseOfficialAccount, "thirdpartlogin", guest);
        // Binding used up the first code, so signing in needs a new one.
        await Ok("requestphoneverifycodewithspecialphone", Phone);
        Assert.Equal(role, $"{(await Ok("loginwithphoneandverifycode", Phone, LastCode, NoExtra))["roleId"]}");
    }

    [Fact]
    public async Task OtherLoginsNeedProof()
    {
        // The value of sdkData is itself a string of JSON, so the token is serialized twice.
        static string Extra(string token) => JsonSerializer.Serialize(new { sdkData = JsonSerializer.Serialize(new { token }) });
        var login = await Ok("thirdpartlogin", "huawei", "Huawei", Extra(Server.Keys.Seal("Huawei", "h7")));
        Assert.Equal("h7", $"{login["thirdPartAccountId"]}");
        // The same account id is refused when its token was sealed for another channel than the
        // one that logs in.
        await Refused(ErrorCode.ThirdPartSDKLoginFailed, "thirdpartlogin", "huawei", "Huawei", Extra(Server.Keys.Seal("Mi", "h7")));
        await Refused(ErrorCode.OneKeyLoginGetPhoneNumberFailed, "loginwithonekeytoken", Phone, NoExtra);
        await Refused(ErrorCode.PermissionDenied, "testlogin", $"{login["roleId"]}");
    }

    [Fact]
    public async Task ADeletionTakesAWeekAndCanBeCancelled()
    {
        var login = await Register();
        string[] role = [$"{login["sessionToken"]}", $"{login["roleId"]}"];
        await Ok("deleteroledata", role);
        Pass(TimeSpan.FromDays(6));
        await Ok("canceldeleteroledata", role);
        Pass(TimeSpan.FromDays(6));
        // This is day 12, past the end of the first week. The session still works, so the deletion
        // was really cancelled, and a new week starts here.
        await Ok("deleteroledata", role);
        // Counted from the second request, exactly seven days are enough.
        Pass(TimeSpan.FromDays(7));
        await Refused(ErrorCode.TokenInvalid, "getuserdata", role[0]);
    }
}
