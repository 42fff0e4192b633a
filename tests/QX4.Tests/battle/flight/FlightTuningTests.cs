/*
 * Covers how flight tuning is read from JSON, checked, written back and derived from a plane's
 * speed and agility. FromJson is lenient about unknown names but stops at a malformed value, while
 * FlightTuningCheck reports both kinds of mistake with their line. Errors go to the log, so tests
 * that expect one open a LogCapture before they read or write. The last test skips JSON and lets
 * the setter fill a controller's parameters.
 */
using Zarn;

namespace QX4.Tests;

public class FlightTuningTests
{
    public FlightTuningTests() => Engine.Reset();

    [Fact]
    public void AFileChangesWhatItNames()
    {
        var tuning = new FlyParams();
        tuning.FromJson("""
            {
              "planeSpeed": "250.5", "inputSmoothCacheCnt": 3, "maxAcceleration": "0.4,0.45", "modelRotationTime": "(1, 2, 3, 4)", "unknown": [],
              "animationClip": [
                { "time": 1, "value": 2, "inTangent": 0, "outTangent": 0 },
                { "time": 0, "value": "1", "inTangent": 0, "outTangent": "Infinity" },
                { "time": 1, "value": 9, "inTangent": 0, "outTangent": 0 },
                { "time": 2, "value": "much", "inTangent": 0, "outTangent": 0 }
              ],
              "modelRotateValueCurveX": 5
            }
            """);
        Assert.True(tuning.Intied);
        // Numbers may be quoted or bare, and a vector of three takes the first three of four
        // numbers.
        Assert.Equal((250.5f, 3, new Vector2(0.4f, 0.45f), new Vector3(1, 2, 3)),
            (tuning.planeSpeed, tuning.inputSmoothCacheCnt, tuning.maxAcceleration, tuning.modelRotationTime));
        // Keys are sorted by time. The second key at time 1 and the one whose value is no number
        // are dropped, which leaves 1 at time 0 and 2 at time 1.
        Assert.Equal([1, 2], tuning.animationClip.Keys.Select(key => key.Value));
        // An infinite tangent holds the value until the next key, so just before time 1 it is
        // still 1.
        Assert.Equal(1, tuning.animationClip.Evaluate(0.99f));
        Assert.Empty(tuning.modelRotateValueCurveX.Keys);
        Assert.Equal(0.3f, tuning.speedDownTime); // not named
    }

    [Fact]
    public void AMistakeInAFileIsNamedAndTheFileReadAgain()
    {
        using var log = new LogCapture();
        var tuning = new FlyParams();
        tuning.FromJson("""{ "modelMaxAngleZ": 60, "maxAcceleration": "0.4", "speedDownTime": 9 }""");
        Assert.False(tuning.Intied);
        // Reading goes in file order and ends at the mistake: the 60 before it is kept, while the
        // 9 after it is not taken and the default of 0.3 stays.
        Assert.Equal((60, 0.3f), (tuning.modelMaxAngleZ, tuning.speedDownTime));
        Assert.Equal(["Error: FlyParams.maxAcceleration: \"0.4\" has no 2 numbers."], log.Lines);
    }

    [Theory]
    [InlineData("{ \"totalTime\": 3,\n \"rootAngel\": 70 }", "\"rootAngel\" is unknown.")]
    [InlineData("{ \"totalTime\": 3,\n \"rootAngleX\": \"steep\" }", "\"steep\" is no number.")]
    public void TheContentCheckFindsTypingMistakes(string text, string mistake)
    {
        TestContent.Use(("config/ClimboutArgs.json", text));
        var file = Assets.Package.Files.Single();
        FlightTuningCheck.Check(file);
        Assert.Equal([new ContentMistake("config/ClimboutArgs.json", 2, mistake)], file.Mistakes);
    }

    [Fact]
    public void WhatIsWrittenReadsBack()
    {
        using var log = new LogCapture();
        var written = new HorizRollArgs { totalTime = 3.25f };
        // An infinite tangent is no valid JSON number, so this key tests that it survives as text.
        written.planeAngleZ_Curve.AddKey(0.5f, 0.125f, float.PositiveInfinity, -2);
        var text = written.ToJson();
        // Writing reports the Boolean it cannot store and carries on; this one line is expected.
        Assert.Equal(["Error: not support type [Intied] : System.Boolean"], log.Lines);
        Assert.Contains("\"totalTime\":\"3.25\"", text);
        Assert.Contains("(0.1000000, 1.0000000, 0.9850000)", new FlyParams().ToJson());

        var read = new HorizRollArgs();
        read.FromJson(text);
        Assert.Equal(3.25f, read.totalTime);
        Assert.Equal(written.planeAngleZ_Curve.Keys, read.planeAngleZ_Curve.Keys);
    }

    [Fact]
    public void AgilePlanesRollFasterAndTurnBackSooner()
    {
        var fly = new WorldObject("Plane").AddComponent<FlyController>();
        (fly.planeSpeed, fly.agility) = (200, 36);
        // Reads speed and agility from the controller, so both are set first. At speed 200 the top
        // speed is twice that and the lowest 0.39 of it.
        new FlySystemParamsSetter(new QXFlyCfgDataProvider()).RefreshFlyControlParams(fly);
        Assert.Equal((400, 78, 68, 150), (fly.flyParams.planeMaxSpeed, fly.flyParams.planeMinSpeed, fly.flyParams.speedUp, fly.flyParams.modelRotateSpeedZ));
        Assert.Equal(1.8235f, fly.flyParams.speedUpTime, 0.0001f);
        Assert.Equal((4.2f, 3.1f, 1f), (fly.horizRollArgs.totalTime, fly.flipFlopArgs.totalTime, fly.climboutArgs.totalTime));

        // From agility 36 to 56 the roll speeds up from 150 to 250, and the two manoeuvres shorten
        // from 4.2 to 3 and from 3.1 to 2.2 seconds.
        fly.agility = 56;
        new FlySystemParamsSetter(new QXFlyCfgDataProvider()).RefreshFlyControlParams(fly);
        Assert.Equal(250, fly.flyParams.modelRotateSpeedZ);
        Assert.Equal(3, fly.horizRollArgs.totalTime, 0.001f);
        Assert.Equal(2.2f, fly.flipFlopArgs.totalTime, 0.001f);
    }
}
