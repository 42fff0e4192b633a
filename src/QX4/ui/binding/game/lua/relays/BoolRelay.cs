/*
 * Hands each applied boolean to Relay.Send, which finds the declaration by its Twin.
 */
namespace UIBinding;

sealed class BoolRelay : BooleanBinding
{
    protected override void ApplyNewValue(bool value) => Relay.Send(this, value);
}
