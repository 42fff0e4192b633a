/*
 * Checks WindowGamepad against Raylib itself, without a real device. Play hands the library
 * automation events that plug, press and push in a slot; Refresh then reads the slots, and the
 * test asks gamepad for the outcome. No change counts before the next Refresh. The slots belong to
 * the library and not to the test object, so Dispose has to put them back.
 */
using Raylib_cs;
using GamepadAxis = OrrinEngine.GamepadAxis;
using GamepadButton = OrrinEngine.GamepadButton;

namespace OrrinEngine.Tests;

/// <summary>Moves made-up devices in the window library's slots.</summary>
public sealed class WindowGamepadTests : IDisposable
{
    const uint Plugged = 9, Unplugged = 10, ButtonUp = 11, ButtonDown = 12, AxisMoved = 13; // among Raylib's automation events

    readonly WindowGamepad gamepad = new();

    public void Dispose()
    {
        // Whatever stayed pressed or pushed would still be there for the next test. Buttons and
        // axes are put back first, then the slot is unplugged.
        for (var slot = 0; slot < 4; slot++)
        {
            Play(ButtonUp, slot, (int)GamepadButton.South);
            for (var axis = GamepadAxis.LeftX; axis <= GamepadAxis.RightTrigger; axis++) Play(AxisMoved, slot, (int)axis);
            Play(Unplugged, slot);
        }
    }

    [Fact]
    public void TheGamepadThatWasUsedLastCounts()
    {
        Play(Plugged, slot: 0); // a throttle without a known layout: the library reports nothing that it does
        PlugGamepad(slot: 1);
        PlugGamepad(slot: 2);
        gamepad.Refresh(hasFocus: true);
        // Plugging in is not using: until something is pressed or pushed, no gamepad counts.
        Assert.False(gamepad.IsPlugged);

        Play(ButtonDown, 2, (int)GamepadButton.South);
        gamepad.Refresh(hasFocus: true);
        Assert.True(gamepad.IsDown(GamepadButton.South));

        Push(1, GamepadAxis.LeftY, -0.5f);
        gamepad.Refresh(hasFocus: true);
        // The push in slot 1 takes over, so South, still held in slot 2, no longer counts.
        // Raylib's y grows downwards, so -0.5 reads as 0.5.
        Assert.Equal((false, 0.5f), (gamepad.IsDown(GamepadButton.South), gamepad.Axis(GamepadAxis.LeftY)));

        Play(Unplugged, slot: 1);
        gamepad.Refresh(hasFocus: true);
        // It does not fall back to slot 2, although South is still held there.
        Assert.Equal((false, 0), (gamepad.IsPlugged, gamepad.Axis(GamepadAxis.LeftY)));
    }

    /// <summary>The press that another program got must not press anything here when the player returns.</summary>
    [Fact]
    public void WhatIsHeldForAnotherWindowDoesNotCountUntilItIsLetGo()
    {
        PlugGamepad(slot: 0);
        gamepad.Refresh(hasFocus: true);
        Play(ButtonDown, 0, (int)GamepadButton.South);
        Push(0, GamepadAxis.LeftX, 1);
        Assert.Equal((false, 0), Read(hasFocus: false));
        // On return the stick counts at once, but the button held since before only after it was
        // let go and pressed again.
        Assert.Equal((false, 1), Read(hasFocus: true));

        Play(ButtonUp, 0, (int)GamepadButton.South);
        Read(hasFocus: true);
        Play(ButtonDown, 0, (int)GamepadButton.South);
        Assert.Equal((true, 1), Read(hasFocus: true));

        (bool IsDown, float Stick) Read(bool hasFocus)
        {
            gamepad.Refresh(hasFocus);
            return (gamepad.IsDown(GamepadButton.South), gamepad.Axis(GamepadAxis.LeftX));
        }
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(29, false)]
    [InlineData(30, true)]
    [InlineData(255, true)]
    public void ATriggerCountsFromALightPull(int steps, bool isDown)
    {
        PlugGamepad(slot: 0);
        gamepad.Refresh(hasFocus: true);
        // Brings slot 0 into use, so that the trigger is read from it even at 0 steps.
        Push(0, GamepadAxis.LeftX, 1);
        // Spreads 0 to 255 over the library's range of -1 to 1. 30 steps become about -0.765 and
        // are read back as 30 / 255, about 0.118.
        Push(0, GamepadAxis.RightTrigger, steps / 127.5f - 1);
        gamepad.Refresh(hasFocus: true);
        Assert.Equal(isDown, gamepad.IsDown(GamepadButton.RightTrigger));
        Assert.Equal(steps / 255f, gamepad.Axis(GamepadAxis.RightTrigger), 0.001f);
    }

    static void PlugGamepad(int slot)
    {
        Play(Plugged, slot);
        // An axis nobody has moved stands at 0, which would be a trigger pulled halfway.
        Push(slot, GamepadAxis.LeftTrigger, -1); // where triggers rest
        Push(slot, GamepadAxis.RightTrigger, -1);
    }

    /// <summary>
    /// Raylib divides the whole number of the event by 32768 again. The engine's buttons and axes
    /// are cast as they are, so their values must match the library's.
    /// </summary>
    static void Push(int slot, GamepadAxis axis, float amount) => Play(AxisMoved, slot, (int)axis, (int)(amount * 32768));

    static unsafe void Play(uint type, int slot, int part = 0, int amount = 0)
    {
        var happening = new AutomationEvent { Type = type };
        happening.Params[0] = slot;
        happening.Params[1] = part;
        happening.Params[2] = amount;
        Raylib.PlayAutomationEvent(happening);
    }
}
