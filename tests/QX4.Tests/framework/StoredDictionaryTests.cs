/*
 * Checks that SerializableDictionary keeps its entries, their order and its way of comparing keys
 * through storage. Three routes are covered: a JSON asset, the BeforeStore and AfterLoad pair, and
 * .NET's SerializationInfo.
 */
using System.Runtime.Serialization;

namespace QX4.Tests;

public class StoredDictionaryTests
{
    [Fact]
    public void AFileHoldsADictionaryByItsNamesOrAsTwoLists()
    {
        Engine.Reset();
        // Plain is written as names with values, Lists as separate key and value lists. Key 1
        // occurs twice there: the later value "c" wins, but the entry keeps its first place.
        var content = Read("""{ "is": "DictionaryAsset", "Plain": { "c": 1, "a": 2 }, "Lists": { "_keys": [1, 2, 1], "_values": ["a", "b", "c"] }, "Nested": { "x": [1, 2] } }""");

        Assert.Equal(["c", "a"], content.Plain.Keys);
        Assert.Equal([new(1, "c"), new(2, "b")], content.Lists);
        Assert.Equal([1, 2], content.Nested["x"]);
    }

    [Fact]
    public void WhatIsStoredComesBackInItsOrderAndComparesKeysAsBefore()
    {
        var dictionary = new SerializableDictionary<string, int>(StringComparer.OrdinalIgnoreCase) { ["c"] = 1, ["a"] = 2, ["b"] = 3 };
        // Copies the entries aside, so that AfterLoad can refill the dictionary once Clear has
        // emptied it.
        dictionary.BeforeStore();
        dictionary.Clear();
        dictionary.AfterLoad();
        Assert.Equal(["c", "a", "b"], dictionary.Keys);
        Assert.Equal(2, dictionary["A"]);

        dictionary.Remove("c");
        // Without a new BeforeStore, this must not bring "c" back from the earlier copy.
        dictionary.AfterLoad();
        Assert.Equal(["a", "b"], dictionary.Keys);
    }

    [Fact]
    public void ARecordBringsTheEntriesAndTheWayKeysCompareBack()
    {
#pragma warning disable SYSLIB0050, SYSLIB0051
        var record = new SerializationInfo(typeof(Recorded), new FormatterConverter());
        new Recorded { ["c"] = 1, ["a"] = 2 }.GetObjectData(record, default);
#pragma warning restore SYSLIB0050, SYSLIB0051
        var copy = new Recorded(record);
        // A .NET dictionary fills itself only in this call; until then the copy merely holds the
        // record.
        copy.OnDeserialization(null);
        Assert.Equal(["c", "a"], copy.Keys);
        Assert.Equal(2, copy["A"]);
    }

    static DictionaryAsset Read(string text)
    {
        TestContent.Use(("Numbers.json", text));
        return Assets.Load<DictionaryAsset>("Numbers").Asset!;
    }

    sealed class Recorded : SerializableDictionary<string, int>
    {
        /// <summary>
        /// Only this constructor names the comparer. The other takes it from the record, which
        /// finding "a" under "A" proves.
        /// </summary>
        public Recorded() : base(StringComparer.OrdinalIgnoreCase)
        {
        }

        public Recorded(SerializationInfo record) : base(record, default)
        {
        }
    }

    sealed class DictionaryAsset : DataAsset
    {
        [Stored] public StringIntDictionary Plain = [];
        [Stored] public IntStringDictionary Lists = [];
        [Stored] public StringIntListDictionary Nested = [];
    }
}
