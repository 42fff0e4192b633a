/*
 * Selects what DebugGuiRow.Make builds; DebugGui replaces rows of another kind.
 */
namespace OrrinEngine;

enum DebugGuiKind
{
    Label,
    Button,
    TextField,
}
