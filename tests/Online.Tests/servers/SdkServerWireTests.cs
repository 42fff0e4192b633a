/*
 * Checks the request format of the SDK server: verbs, field order, headers, nonces, faults and
 * what its complaints may reveal. One test walks through the whole list of requests, and for each
 * entry Prepare registers an account, brings it into the state the verb needs and returns field
 * values that the server accepts. The other tests break one thing at a time and expect an error
 * code together with one complaint, which TakeComplaint checks and removes. Mails that the server
 * would send collect in its Outbox, so the tests can tell whether a refused or delayed request has
 * done its work.
 */
using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Servers.Sdk;

namespace QX4.Tests.StandIns;

public class SdkServerWireTests : SdkServerFixture
{
    /// <summary>Each verb as the client sends it: its path, then its fields.</summary>
    static readonly string[] requests =
    [
        "user/loginwithsession sessionToken extraData",
        "user/loginwithsessionandaccounttype sessionToken accountType extraData",
        "user/loginwithonekeytoken token extraData",
        "user/loginwithusernameandpass userName password extraData",
        "user/loginwithphoneandverifycode phone verifyCode extraData",
        "user/loginwithemailandverifycode email verifyCode extraData",
        "user/thirdpartlogin channel accountType extraData",
        "user/getusertoken sessionToken initUserId extraData",
        "user/registerwithemail email verifyCode password extraData",
        "user/registerwithphone phone verifyCode password extraData",
        "user/requestphoneverifycode sessionToken usage",
        "user/requestemailverifycode sessionToken usage",
        "user/requestphoneverifycodewithspecialphone phone",
        "user/requestemailverifycodewithspecialemail email",
        "user/verifyphonewithverifycode phone verifyCode",
        "user/verifyemailwithverifycode email verifyCode",
        "user/getsessiontokenbyverifycode sessionToken verifyCode verifyCodeType",
        "user/forgetpasswordwithphone phone",
        "user/forgetpasswordwithemail email",
        "user/resetpasswordwithverifycode emailOrPhone verifyCode newPassword",
        "user/getuserdata sessionToken",
        "user/changenickname sessionToken newNickName",
        "user/bindingemail sessionToken email verifyCode extraData",
        "user/bindingphonenumber sessionToken phone verifyCode extraData",
        "user/changeemail sessionToken verifyToken newEmail verifyCode extraData",
        "user/changemobilephone sessionToken verifyToken phoneNumber verifyCode extraData",
        "user/changepassword sessionToken verifyCode verifyCodeType newPassword extraData",
        "user/removelogindevice sessionToken deviceId",
        "user/realnameverify sessionToken realName identityCard",
        "user/getrealnameinfo sessionToken verifyCode verifyCodeType",
        "user/setrealnameid sessionToken realNameId",
        "user/updatethirdpartaccountinfo sessionToken accountType accountInfo",
        "user/getcouponinfos sessionToken",
        "user/querybalance sessionToken channel payWay sdkPayInfo extraData",
        "user/submitroleinfo sessionToken roleInfo",
        "user/deleteroledata session roleId",
        "user/canceldeleteroledata session roleId",
        "user/getcountrycallingcode",
        "user/getgameurl game channelId",
        "user/testlogin roleId",
        "user/decryptwxminidata sessionToken encryptedData iv",
        "user/getwechatminiopenid sessionToken",
        "user/sendwxminisubscribemessage roleId templateId data page miniprogramState lang",
        "user/wechatcontentreview roleId content scene title nickName signature",
        "user/getwechatminiurlscheme appName",
        "iap/createorder sessionToken productId productType productName price currency couponId roleId roleName roleInfo channel version payWayString serverId deviceInfo sdkPayInfo notifyUrl ext sign",
        "iap/consumeorder purchaseToken",
        "iap/queryorder purchaseToken",
        "iap/querydisplayorderlist sessionToken channelId serverId page",
        "iap/verifysdkpaydata sdkPayResult orderNo",
        "iap/verifysdkpaydatawithroleid sdkPayResult orderNo clientRoleId",
        "iap/supplyorder purchaseToken",
        "iap/supplyorders sessionToken channelId serverId",
        "iap/yybcancelpay purchaseToken sdkPayInfo",
    ];

    /// <summary>The verbs that take a code sent to the bound address, and the usage to request it with.</summary>
    static readonly Dictionary<string, string> codeUsages = new()
    {
        ["getsessiontokenbyverifycode"] = "ChangeEmail",
        ["changepassword"] = "ResetPass",
        ["resetpasswordwithverifycode"] = "ResetPass",
        ["getrealnameinfo"] = "GetRealNameInfo",
    };

    [Fact]
    public async Task EveryVerbSucceedsWithoutComplaint()
    {
        // The list and the server's verbs must match in both directions, so a verb added to the
        // server fails here until it has a line above, and so does a line whose verb is gone.
        Assert.Equal(SdkServer.Verbs.Keys.Order(), requests.Select(request => request.Split(' ')[0]).Order());
        Server.AllowTestLogin = true;
        Desk.Headers["Accept"] = "text/plain";
        // The index gives each verb an account of its own, so that what one verb changes or
        // deletes cannot disturb the next.
        foreach (var (index, request) in requests.Select(request => request.Split(' ')).Index())
        {
            var (verb, fields) = (request[0].Split('/')[1], request[1..]);
            var values = await Prepare(verb, fields, index);
            // Fields go out in the listed order, which the server insists on. A field that Prepare
            // has no value for, such as lang or page, is sent as "1".
            var reply = await Desk.Post(request[0], fields.Select(field => (field, values.GetValueOrDefault(field, "1"))));
            // These two verbs answer with plain text instead of the JSON envelope. An error would
            // come as a JSON object, so a reply that starts with a brace counts as a failure.
            var isText = verb is "getcountrycallingcode" or "getgameurl";
            Assert.True(isText ? !reply.StartsWith('{') : (int)JsonNode.Parse(reply)!["code"]! == 0, $"{verb}: {reply}");
        }
    }

    /// <summary>
    /// Each row spoils a single header and leaves the others as the desk makes them. The nonce row
    /// is about its form: the replay test below gets through with 32 letters, while the 36
    /// characters with dashes are refused.
    /// </summary>
    [Theory]
    [InlineData("sign", "00000000000000000000000000000000", ErrorCode.SignError)]
    [InlineData("appId", "another", ErrorCode.AppNotExist)]
    [InlineData("timestamp", "1700000000", ErrorCode.TimestampIncorrect)]
    [InlineData("nonce", "0f8fad5b-d9cb-469f-a165-70867728950e", ErrorCode.SignError)]
    [InlineData("deviceName", "not Base64!", ErrorCode.ApiParameterError)]
    public async Task AWrongHeaderIsRefused(string header, string value, ErrorCode code)
    {
        Desk.Headers[header] = value;
        await Refused(code, "requestemailverifycodewithspecialemail", Email);
        TakeComplaint();
        // The verb would send a mail, so an empty outbox shows that the headers are checked before
        // the work is done.
        Assert.Empty(Server.Outbox);
    }

    [Fact]
    public async Task AReplayedRequestIsRefused()
    {
        // Fixing the header makes both requests carry the same nonce. The first has to succeed,
        // which shows that the second is refused for the repetition alone.
        Desk.Headers["nonce"] = new('a', 32);
        await Ok("getwechatminiurlscheme", "qx4");
        await Refused(ErrorCode.SignError, "getwechatminiurlscheme", "qx4");
        TakeComplaint();
    }

    /// <summary>
    /// The rows are a missing field, one too many, a wrong order, a fraction as id, a number as
    /// usage, and two extraData objects without the accountId that Prepare sends.
    /// </summary>
    [Theory]
    [InlineData("user/getuserdata", "")]
    [InlineData("user/getuserdata", "sessionToken=secret more=1")]
    [InlineData("user/changenickname", "newNickName=Ada sessionToken=secret")]
    [InlineData("user/setrealnameid", "sessionToken=secret realNameId=1.5")]
    [InlineData("user/requestemailverifycode", "sessionToken=secret usage=3")]
    [InlineData("user/loginwithsession", """sessionToken=secret extraData={"a":1}""")]
    [InlineData("user/loginwithusernameandpass", "userName=a password=secret extraData={}")]
    public async Task WrongFieldsAreRefusedWithoutRepeatingTheirValues(string path, string fields)
    {
        // RemoveEmptyEntries turns the empty row into a request without fields; otherwise it would
        // give one entry without a value, and pair[1] would be out of range. Values in the rows
        // may contain neither a space nor an equals sign.
        var reply = await Desk.Post(path, fields.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')).Select(pair => (pair[0], pair[1])));
        Assert.Equal((int)ErrorCode.ApiParameterError, (int)JsonNode.Parse(reply)!["code"]!);
        Assert.DoesNotContain("secret", TakeComplaint());
    }

    [Fact]
    public async Task EachFaultSpoilsOneRequest()
    {
        const string verb = "requestemailverifycodewithspecialemail";
        var release = new TaskCompletionSource();
        Fault[] faults = [new Fault.Status(500), new Fault.Garbage(), new Fault.Refuse(ErrorCode.FunctionInMaintenance), new Fault.DoneButNotAnswered(), new Fault.Delay(release.Task), new Fault.NoAnswer()];
        // Faults queue up per verb and each is used up by one request, so the calls below must
        // keep the order of the array.
        foreach (var fault in faults) Server.Faults.Next(verb, fault);

        Assert.Equal(HttpStatusCode.InternalServerError, (await Assert.ThrowsAsync<HttpRequestException>(() => Desk.Send(verb, Email))).StatusCode);
        await Assert.ThrowsAnyAsync<JsonException>(() => Desk.Send(verb, Email));
        await Refused(ErrorCode.FunctionInMaintenance, verb, Email);
        // The first three faults replace the work: no mail has gone out so far.
        Assert.Empty(Server.Outbox);

        // Here the mail is sent although the caller gets an exception, which accounts for the
        // single mail counted below.
        await Assert.ThrowsAsync<HttpRequestException>(() => Desk.Send(verb, Email));
        // Not awaited yet, because the answer waits for release. The call to another verb must get
        // through meanwhile, and the outbox still has one mail since the held request has not
        // begun its work.
        var held = Ok(verb, "late@example.org");
        await Ok("getwechatminiurlscheme", "qx4");
        Assert.Single(Server.Outbox);
        release.SetResult();
        await held;

        // A request without an answer would wait without end, so the token gives up after 100 ms.
        // The count stays at 2, the unanswered mail and the released one, so this request sent
        // nothing.
        using var patience = new CancellationTokenSource(100);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Desk.Post($"user/{verb}", [("email", "never@example.org")], patience.Token));
        Assert.Equal(2, Server.Outbox.Count);
    }

    [Fact]
    public void AnExceptionInTheServerIsAComplaintWithoutFieldValues()
    {
        // With passes the exception on to the caller and also records it. The message of a
        // FormatException can quote the text it failed on, so the complaint may name the type but
        // not repeat the message.
        Assert.Throws<FormatException>(() => Server.With(_ => int.Parse("secret")));
        var complaint = TakeComplaint();
        Assert.Contains(nameof(FormatException), complaint);
        Assert.DoesNotContain("secret", complaint);
    }

    /// <summary>
    /// Asserts that there is exactly one complaint, and empties the list so that a later check
    /// starts from zero.
    /// </summary>
    string TakeComplaint()
    {
        var complaint = Assert.Single(Server.Complaints);
        Server.Complaints.Clear();
        return complaint;
    }

    /// <summary>Makes an account in the state that the verb needs, and returns valid values by field name.</summary>
    async Task<Dictionary<string, string>> Prepare(string verb, string[] fields, int index)
    {
        var (email, phone) = ($"pilot{index}@example.org", $"(86){index}");
        var login = await Register(email);
        var session = $"{login["sessionToken"]}";
        // The account is looked up by its email, so this has to come before bindingemail clears
        // it.
        var account = Server.With(world => world.AccountAt(email)!);
        // The phone is set directly, without a code. The two binding verbs need an account that
        // lacks the address they bind.
        account.Phone = verb == "bindingphonenumber" ? null : phone;
        if (verb == "bindingemail") account.Email = null;
        if (verb == "getrealnameinfo") await Ok("realnameverify", session, "Ada", "110101199003070011");
        var order = await Ok("createorder", SignedOrder(login, "0.99", "USD"));
        // Consuming and supplying are refused for unpaid orders, so every account gets a paid one,
        // whether its verb uses it or not.
        Server.ConfirmPayment($"{order["orderNo"]}");
        var isNewAddress = verb.StartsWith("register") || verb.StartsWith("change");
        var values = new Dictionary<string, string>
        {
            ["sessionToken"] = session,
            ["session"] = session,
            ["roleId"] = account.RoleId,
            ["extraData"] = """{"accountId":"a device"}""",
            ["accountType"] = "Guest",
            ["payWay"] = "AliPay",
            ["usage"] = "Login",
            ["verifyCodeType"] = "Email",
            ["identityCard"] = "110101199003070011",
            ["roleInfo"] = """{"RoleId":"1","Balance":[{"BalanceId":"gold","Balance":"5"}]}""",
            ["token"] = Server.Keys.Seal("AuthNumber", phone),
            ["orderNo"] = $"{order["orderNo"]}",
            ["purchaseToken"] = $"{order["purchaseToken"]}",
            ["sdkPayResult"] = Server.Keys.PayResult($"{order["orderNo"]}"),
        };
        values["password"] = values["newPassword"] = Desk.Encrypt(Password);
        values["email"] = values["newEmail"] = isNewAddress ? $"new{email}" : email;
        values["phone"] = values["phoneNumber"] = isNewAddress ? $"(49){index}" : phone;
        values["userName"] = values["emailOrPhone"] = email;
        // The sign covers the other values, so they are taken together from SignedOrder. Zip pairs
        // by position, which means the field list must keep the order of SignedOrder.
        if (verb == "createorder") return fields.Zip(SignedOrder(login, "6")).ToDictionary();

        if (fields.Contains("verifyToken"))
        {
            // The token proves the old address and costs a code of its own. It is fetched before
            // the code for the new address is requested, as LastCode moves on with each code sent.
            await Ok("requestemailverifycode", session, "ChangeEmail");
            values["verifyToken"] = $"{await Ok("getsessiontokenbyverifycode", session, LastCode, "Email")}";
        }

        if (!fields.Contains("verifyCode")) return values;
        // Verbs in codeUsages take a code for the bound address and request it through the
        // session. For the others the code goes to the address in the request, by phone if the
        // verb's name says so and otherwise by mail.
        if (codeUsages.TryGetValue(verb, out var usage)) await Ok("requestemailverifycode", session, usage);
        else if (verb.Contains("phone")) await Ok("requestphoneverifycodewithspecialphone", values["phone"]);
        else await Ok("requestemailverifycodewithspecialemail", values["email"]);
        values["verifyCode"] = LastCode;
        return values;
    }
}
