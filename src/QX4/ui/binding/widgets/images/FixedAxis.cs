/*
 * Selects the size axis to keep; the other follows the sprite's proportions.
 */
namespace UIBinding;

public enum FixedAxis
{
    Horizontal = 0,
    Vertical = 1,
}
