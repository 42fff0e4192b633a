using System.Reflection;

namespace OrrinEngine;

/// <summary>Reads and writes a property through delegates: reflection would compile code for each one at its second use.</summary>
abstract class StoredProperty
{
    public abstract object? Get(object owner);

    public abstract void Set(object owner, object? value);

    /// <summary>Copies the value without boxing, unless it needs a deep copy.</summary>
    public abstract void Copy(object from, object to, Func<object?, object?> copyValue);

    public static StoredProperty Of(PropertyInfo property) =>
        (StoredProperty)Activator.CreateInstance(typeof(Typed<,>).MakeGenericType(property.DeclaringType!, property.PropertyType), property)!;

    sealed class Typed<TOwner, TValue>(PropertyInfo property) : StoredProperty where TOwner : class
    {
        readonly Func<TOwner, TValue> get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
        readonly Action<TOwner, TValue> set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

        public override object? Get(object owner) => get((TOwner)owner);

        public override void Set(object owner, object? value) => set((TOwner)owner, (TValue)value!);

        public override void Copy(object from, object to, Func<object?, object?> copyValue)
        {
            var value = get((TOwner)from);
            set((TOwner)to, StoredCollection.IsPlain<TValue>() ? value : (TValue)copyValue(value)!);
        }
    }
}
