/*
 * Pins down how Json turns text into objects and back. Parse gives a tree of dictionaries, lists,
 * strings, longs, doubles and booleans, or null for text that is no JSON, and Write turns such a
 * tree into text. To and From do the same for a class; Product stands for it here, with a property
 * for each kind of conversion.
 */
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace OrrinEngine.Tests;

public class JsonTests
{
    [Fact]
    public void ParseKeepsOrderAndKindsOfNumbers()
    {
        var root = (Dictionary<string, object?>)Json.Parse("""{"z":1,"a":[2.0,1e3,-7],"when":"2020-01-02T03:04:05Z","b":{"x":null,"y":true}}""")!;

        Assert.Equal(["z", "a", "when", "b"], root.Keys);
        Assert.Equal(1L, root["z"]);
        // A point or an exponent makes a double, so 1e3 becomes 1000.0, while -7 stays a long.
        Assert.Equal([2.0, 1000.0, -7L], (List<object?>)root["a"]!);
        Assert.Equal("2020-01-02T03:04:05Z", root["when"]);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(" ")]
    [InlineData("{\"a\":")]
    [InlineData("{\"a\":1")]
    [InlineData("[1,2")]
    [InlineData("{} {}")]
    [InlineData("<html>")]
    public void TextThatIsNoJsonGivesNull(string? text) => Assert.Null(Json.Parse(text));

    [Fact]
    public void EndlessNestingGivesNull() => Assert.Null(Json.Parse(new string('[', 100_000)));

    [Fact]
    public void AListThatContainsItselfIsRefused()
    {
        var list = new List<object?>();
        list.Add(list);
        Assert.Throws<ArgumentException>(() => Json.Write(list));
    }

    [Fact]
    public void WriteFollowsInsertionOrderAndNamesEnumerations()
    {
        var message = new Dictionary<string, object?>
        {
            ["i"] = 7,
            ["speed"] = 0.1f,
            ["whole"] = 2.0,
            ["day"] = DayOfWeek.Friday,
            ["text"] = "a\"\n德",
            ["list"] = new object?[] { 1L, null, true, float.NaN },
            ["cmd"] = "login",
        };

        // The float comes out as 0.1, without the digits that widening it to a double would add.
        // NaN has no form in JSON and becomes null.
        Assert.Equal("""{"i":7,"speed":0.1,"whole":2,"day":"Friday","text":"a\"\n德","list":[1,null,true,null],"cmd":"login"}""", Json.Write(message));
    }

    [Fact]
    public void ObjectsAreReadLeniently()
    {
        // Names match whatever their case, and numbers in quotes are converted. The date must
        // reach Raw as the same text, not as a DateTime.
        var product = Json.To<Product>("""{"PRODUCTID":5,"price":"12.50","Kind":"Friday","count":"3","unknown":{},"$type":"x","raw":"2020-01-02T03:04:05Z"}""")!;

        Assert.Equal(("5", 12.50m, DayOfWeek.Friday, 3), (product.ProductId, product.Price, product.Kind, product.Count));
        Assert.Equal("2020-01-02T03:04:05Z", product.Raw);
        Assert.Equal("5 x 3", product.Label);
        Assert.Throws<JsonSerializationException>(() => Json.To<Product>("""{"count":null}"""));
    }

    /// <summary>
    /// Price, Kind and Count are zero and Raw is null, so they are left out. The default of a
    /// string is null, which is why "" is written.
    /// </summary>
    [Fact]
    public void OmittingDefaultsKeepsEmptyTexts() =>
        Assert.Equal("""{"productId":""}""", Json.From(new Product { ProductId = "" }, omitDefaults: true));

    sealed class Product
    {
        [JsonProperty("productId")] public string? ProductId { get; set; }
        public decimal Price { get; set; }
        public DayOfWeek Kind { get; set; }
        public int Count { get; set; }
        public object? Raw { get; set; }
        [JsonIgnore] public string? Label { get; set; }

        [OnDeserialized]
        void AfterReading(StreamingContext context) => Label = $"{ProductId} x {Count}";
    }
}
