/*
 * Checks how values are turned into text for people to read, and how text is turned back into
 * values of a requested type. Most tests build a small value, pass it through ToStringExt or a
 * conversion extension, and compare the whole result, so order, separators and line breaks count.
 * The two nested classes at the end supply object graphs for the dump: one refers to itself, the
 * other has a throwing property and a static instance. A dump must end on cycles and get past
 * members that fail.
 */
using Zarn;
using Zarn.Common.Extensions;

namespace QX4.Tests;

public class DumpTests
{
    [Fact]
    public void TablesAndListsAreReadable()
    {
        // The expected text lists the entries in the order they are added here, so moving an entry
        // means moving its text as well.
        var missile = new Dictionary<byte, object?>
        {
            [207] = 4711L,
            [209] = null,
            [121] = 83.25f,
            [5] = new[] { 1, 2 },
            [118] = new Vector3(1, 2.5f, 3),
            [6] = new List<object?> { 1, new Dictionary<string, object?> { ["k"] = "v" } },
        };
        Assert.Equal("{207=4711, 209=null, 121=83.25, 5=[1, 2], 118=(1.00, 2.50, 3.00), 6=[1, {k=v}]}", missile.ToStringExt());
        // A null has no runtime type to report, so its label is expected to be Object.
        Assert.Equal("{(Byte)1=(String)abc, (Byte)2=(Object)null}",
            ExtensionsHelper.DictionaryToString(new Dictionary<byte, object?> { [1] = "abc", [2] = null }, includeTypes: true));
    }

    [Fact]
    public void WhatContainsItselfEnds()
    {
        var list = new List<object?> { 1 };
        // The list now holds itself through the dictionary. The dump must print the inner
        // reference as "..." instead of descending again, while the empty list added next still
        // prints as [].
        list.Add(new Dictionary<string, object?> { ["list"] = list });
        list.Add(new List<object?>());
        Assert.Equal("[1, {list=...}, []]", list.ToStringExt());

        var leader = new Member();
        leader.Team.Add(leader);
        Assert.Equal("Member\nTeam=[Member\nTeam=...\n]\n", leader.ToStringExt());
    }

    [Fact]
    public void ObjectsShowTheirMembersWithoutSingletons()
    {
        using var log = new LogCapture();
        // Fields come before properties, and the static inst and INSTANCE are left out. Broken
        // throws when read, which must give null and exactly one log line, not end the dump.
        Assert.Equal("Plain\na=5\ninner=null\nB=True\nBroken=null\nNames=[x]\n", new Plain().ToStringExt());
        Assert.Single(log.Lines);
    }

    [Fact]
    public void SceneObjectsShowOnOneLine()
    {
        Engine.Reset();
        var plane = new WorldObject("Plane") { Tag = "Player" };
        Assert.Equal("name:Plane(OrrinEngine.WorldObject), activeInHierarchy:True, activeSelf:True, tag:Player, layer:Default, isStatic:False, hideFlags:None", plane.ToStringExt());
        // The cast fixes the static type as object, so this call binds to an overload for object
        // and still has to find the scene form by runtime type.
        Assert.StartsWith("name:Plane(OrrinEngine.Transform), position:(0.00, 0.00, 0.00), eulerAngles:", ((object)plane.Transform).ToStringExt());
        Engine.DestroyNow(plane);
        // The variable still refers to an object after destruction, yet the dump has to treat it
        // as null.
        Assert.Equal("null", plane.ToStringExt());
    }

    /// <summary>
    /// Unreadable input has graded results. An empty part counts as 0, so "1,,3" gives (1, 0, 3),
    /// and a wrong number of parts gives the type's default value, which for a quaternion is 0, 0,
    /// 0, 1. Text for int or Color that can't be converted comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData("((1,2,3))", typeof(Vector3), "(1.00, 2.00, 3.00)")]
    [InlineData("1,,3", typeof(Vector3), "(1.00, 0.00, 3.00)")]
    [InlineData("(1,2", typeof(Vector2), "(0.00, 2.00)")]
    [InlineData("1,2,3", typeof(Vector2), "(0.00, 0.00)")]
    [InlineData("", typeof(Quaternion), "(0.00000, 0.00000, 0.00000, 1.00000)")]
    [InlineData("2.5", typeof(float), "2.5")]
    [InlineData("Red,Blue", typeof(Camp), "3")]
    [InlineData("many", typeof(int), "many")]
    [InlineData("1,1,1,1", typeof(Color), "1,1,1,1")]
    public void TextBecomesAValueWhereItCan(string text, Type type, string expected) =>
        Assert.Equal(expected, ValueText.Of(text.ConvertToBaseType(type)));

    [Fact]
    public void ACurveSurvivesAsText()
    {
        const string Text = """[{"time":0,"value":1,"outTangent":0.5,"inTangent":0},{"time":2,"value":3,"outTangent":0,"inTangent":-1}]""";
        // The comparison is on exact text, so the order of the properties within a key is fixed
        // too.
        Assert.Equal(Text, Assert.IsType<AnimationCurve>(Text.ConvertToBaseType(typeof(AnimationCurve))).ToJson());
    }

    [Fact]
    public void ColoursHaveFourParts()
    {
        // A part that can't be read, or that exceeds a byte as 256 does, becomes 0 without
        // spoiling the others.
        Assert.Equal(new Color(1, 1, 0, 1), "1,1,x,1".ToColor());
        Assert.Equal(new Color32(255, 0, 0, 0), "255,256,0,0".ToColor32());
        Assert.Equal(Color.White, "1,1,1".ToColor());
    }

    [Fact]
    public void OccurrencesDoNotOverlap()
    {
        // The search resumes after a whole match: from 0 it goes on at 2, so the match at 1 is
        // skipped.
        Assert.Equal([0, 2], "aaaa".AllIndexesOf("aa"));
        // Any starts the enumeration, so the exception is seen even if the check is deferred until
        // then.
        Assert.Throws<ArgumentException>(() => "a".AllIndexesOf("").Any());
    }

    sealed class Member
    {
        public List<Member> Team { get; } = [];
    }

    sealed class Plain
    {
        public int a = 5;
        internal Plain? inner = null;
        static readonly Plain? inst = null;

        public bool B => a > 0;
        public int Broken => throw new InvalidOperationException("broken");
        public List<string> Names { get; } = ["x"];
        public static Plain? INSTANCE => inst;
    }
}
