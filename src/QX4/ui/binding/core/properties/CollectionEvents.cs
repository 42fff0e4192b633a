/*
 * Signatures of the list events; insert and remove positions refer to the list before it changes.
 */
namespace UIBinding;

public delegate void ItemInsertDelegate(int position, ItemContext insertedItem);

public delegate void ItemRemoveDelegate(int position);

public delegate void ItemsClearDelegate();

public delegate void ItemSelectDelegate(ItemContext itemContext);
