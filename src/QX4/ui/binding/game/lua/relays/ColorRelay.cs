/*
 * Hands each applied colour to Relay.Send, which finds the declaration by its Twin.
 */
namespace UIBinding;

sealed class ColorRelay : ColorBinding
{
    protected override void ApplyNewValue(Color value) => Relay.Send(this, value);
}
