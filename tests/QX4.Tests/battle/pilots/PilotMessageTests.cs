using Zarn;
using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace QX4.Tests.Battle;

public class PilotMessageTests
{
    static readonly RuntimePilotStatus injury = new() { Id = 12, PlayerHashCode = 345, StartTime = 1000, Duration = 20000, IsInjured = true };
    static readonly RuntimePilotSkillStatus givenSkill = new() { PlayerHashCode = 345, PilotId = 12, SkillId = 2003, IsActive = true, OverlayCount = 3, StartTime = 5, Duration = 6 };

    public PilotMessageTests() => Engine.Reset();

    [Fact]
    public void AStatusIsASeriesOfBoxedPrimitives()
    {
        const string header = "0001000000FFFFFFFF0100000000000000";
        var hex = Convert.ToHexString(injury.Serialize());
        Assert.StartsWith(header + "04010000000C53797374656D2E496E74333201000000076D5F76616C756500080C0000000B" + header, hex);
        Assert.EndsWith(header + "04010000000E53797374656D2E426F6F6C65616E01000000076D5F76616C75650001010B", hex);
    }

    [Fact]
    public void StatusesAreUpdatedInPlaceAndOtherMessagesAreSkipped()
    {
        Send((1, givenSkill.Serialize()), (7, "unknown"), (0, new RuntimePilotStatus { Id = 12, PlayerHashCode = 345 }.Serialize()));
        var stored = PilotMgr.Inst.GetRuntimePilotStatus(345, 12)!;
        Send((0, givenSkill.Serialize()), (0, 5), (2, "no pack"), (0, injury.Serialize()), (0, injury.Serialize()[..^1]));
        Assert.Equivalent(injury, stored);
        Assert.Equivalent(givenSkill, Assert.Single(PilotMgr.Inst.RuntimePilotSkillStatus));
    }

    /// <summary>Damage that only hits a number leaves a valid blob: then the status must be exactly what those bytes say.</summary>
    [Fact]
    public void DamagedBlobsAreRefused()
    {
        var random = new Random(1);
        var (pilot, skill) = (new RuntimePilotStatus(), new RuntimePilotSkillStatus());
        (byte[] Valid, Action<byte[]> Read, Func<byte[]> Write)[] kinds =
            [(injury.Serialize(), pilot.Deserialize, pilot.Serialize), (givenSkill.Serialize(), skill.Deserialize, skill.Serialize)];
        for (var refused = 0; refused < 100_000;)
        {
            var (valid, read, write) = kinds[random.Next(2)];
            var (blob, before) = (Damage(valid, random), write());
            try
            {
                read(blob);
                Assert.True(blob.AsSpan().StartsWith(write()));
            }
            catch (FormatException)
            {
                Assert.True(before.AsSpan().SequenceEqual(write()));
                refused++;
            }
        }
    }

    [Fact]
    public void RostersAreReadPastTheirMalformedEntries()
    {
        var skills = new Fields { ["1"] = new Fields { ["id"] = 2003, ["lv"] = 5 }, ["x"] = new Fields(), ["2"] = 4 };
        var pilot = new Fields { ["Id"] = 7, ["CfgId"] = 1008, ["Skill"] = skills };
        PilotMgr.Inst.LoadPilot(
        [
            new() { [CloudMsgKey.HashCode] = 1001, [CloudMsgKey.Pilots] = new Fields { ["101"] = pilot, ["102"] = pilot, ["abc"] = pilot, ["103"] = 3 } },
            new() { [CloudMsgKey.HashCode] = 1002, [CloudMsgKey.Pilots] = "none" },
        ]);
        Assert.Equal([101, 102], Assert.Single(PilotMgr.Inst.PlayerInfoPacks).Value.PlanePilots.Keys);
        Assert.Equal(5, Assert.Single(PilotMgr.Inst.GetPilotMemberByPlaneId(1001, 102)!.Skill).SkillLevel);
    }

    static byte[] Damage(byte[] valid, Random random)
    {
        var (blob, at) = (valid.ToList(), random.Next(valid.Length));
        switch (random.Next(4))
        {
            case 0: blob.RemoveRange(at, blob.Count - at); break;
            case 1: blob.RemoveAt(at); break;
            case 2: blob.Insert(at, (byte)random.Next(256)); break;
            default: blob[at] ^= (byte)random.Next(1, 256); break;
        }

        return [.. blob];
    }

    static void Send(params (byte Type, object Value)[] messages)
    {
        var pack = new MiscMsgWrapper();
        foreach (var (type, value) in messages) pack.AppendMsg(type, value);
        PilotMgr.Inst.OnNexoServerMiscEvent(new() { [245] = pack.Content });
    }
}
