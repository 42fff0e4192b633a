/*
 * Hands each applied index to Relay.Send, which finds the declaration by its Twin.
 */
namespace UIBinding;

sealed class IndexRelay : IndexActiveBinding
{
    protected override void ApplyNewValue(int value) => Relay.Send(this, value);
}
