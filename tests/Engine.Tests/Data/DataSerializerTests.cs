namespace Zelva.Engine.Tests;

public class DataSerializerTests
{
    enum Mood { Calm, Merry = 7 }

    struct Spot { public int x, y; }

    class Animal
    {
        public string? name;
        public int legs = 4;
    }

    [ProcessedBy(typeof(Mender))]
    class Tortoise : Animal
    {
        public uint age;
        public float speed;
        public Mood mood;
        public Spot home;
        public DateTime born;
        public bool? awake;
        public Animal friend = new() { name = "Cat" };
        public List<int> scores = [1];
        public string[]? hats;
        public List<string> pets = [];
        public Dictionary<Mood, int> days = [];
        public Dictionary<string, object> loose = [];
        [Saved] int secret = 1;
        [NotSaved] public string? thought = "hm";
        public Action? whenFed = () => { };
        public int Secret { get => secret; set => secret = value; }
    }

    class Mender : DataProcessor
    {
        public override void OnBeforeDeserialize(Type storageType, DataTree data)
        {
            if (data["title"] is { } old) data["name"] = old;
        }

        public override void OnAfterDeserialize(Type storageType, object instance) => ((Tortoise)instance).thought = "read";
    }

    static readonly DataSerializer serializer = new();

    [Fact]
    public void A_record_survives_the_road_through_json()
    {
        var zelva = new Tortoise
        {
            name = "Zelva", age = 4_000_000_000, speed = 0.1f, mood = Mood.Merry,
            home = new() { x = 3, y = 4 }, born = new(1862, 5, 1, 0, 0, 0, DateTimeKind.Utc),
            awake = true, scores = [3, 1, 2], hats = ["top", "straw"], days = new() { [Mood.Merry] = 9 },
            loose = new() { ["whole"] = 2, ["real"] = 2f, ["long"] = 1L << 40 }, Secret = 5,
        };
        serializer.TrySerialize(zelva, out var tree);
        Assert.Null(tree["thought"]);
        Assert.Null(tree["whenFed"]);

        Tortoise? copy = null;
        var result = serializer.TryDeserialize(DataTree.ParseJson(tree.ToJson()), ref copy);

        Assert.Empty(result.Messages);
        Assert.Equivalent(zelva.loose, copy!.loose, strict: true);
        Assert.IsType<float>(copy.loose["real"]);
        Assert.Equal(DateTimeKind.Utc, copy.born.Kind);
        Assert.Equal(5, copy.Secret);
        Assert.Equal("read", copy.thought);
        serializer.TrySerialize(copy, out var again);
        Assert.Equal(tree.ToJson(), again.ToJson());
    }

    [Fact]
    public void Reading_keeps_what_the_data_lacks_and_fills_the_objects_already_there()
    {
        var zelva = new Tortoise { legs = 3 };
        var friend = zelva.friend;
        serializer.TryDeserialize(DataTree.ParseJson(
            """{"title":"Z","age":"old","mood":5,"friend":{"$type":"System.IO.FileInfo","name":"Dog"},"scores":[5,"x",6],"unknown":1}"""), ref zelva);

        Assert.Equal(("Z", 3, 0u, Mood.Calm), (zelva!.name, zelva.legs, zelva.age, zelva.mood));
        Assert.Same(friend, zelva.friend);
        Assert.Equal(("Dog", 4), (friend.name, friend.legs));
        Assert.Equal([5, 6], zelva.scores);
    }

    [Fact]
    public void Nulls_take_away_unless_they_are_to_be_ignored()
    {
        var data = DataTree.ParseJson("""{"friend":null,"hats":["a",null],"pets":["a",null]}""");
        var zelva = new Tortoise();
        serializer.TryDeserialize(data, ref zelva);
        Assert.Null(zelva!.friend);
        Assert.Equal(2, zelva.pets.Count);

        zelva = new();
        new DataSerializer { IgnoreNulls = true }.TryDeserialize(data, ref zelva);
        Assert.NotNull(zelva!.friend);
        Assert.Equal(["a"], zelva.pets);
        Assert.Equal(2, zelva.hats!.Length);   // an array keeps its indices
    }

    class Ring { public Ring? next; }

    [Fact]
    public void A_ring_of_records_ends()
    {
        var ring = new Ring();
        ring.next = ring;
        Assert.NotEmpty(serializer.TrySerialize(ring, out _).Messages);
    }

    class Cupboard<T> { public T? hats = default; }

    record Hat(string Name);

    /// <summary>They would come back empty. The cupboard itself may be empty: its type tells.</summary>
    [Theory]
    [InlineData(typeof(HashSet<string>))]
    [InlineData(typeof(Queue<int>))]
    [InlineData(typeof(IReadOnlyList<int>))]
    [InlineData(typeof(Dictionary<DateTime, int>))]
    [InlineData(typeof(int[,]))]
    [InlineData(typeof(TimeSpan))]
    [InlineData(typeof(decimal))]
    [InlineData(typeof(char))]
    [InlineData(typeof(Spot?))]
    [InlineData(typeof(Hat))]
    [InlineData(typeof(List<Dictionary<string, Hat>>))]
    public void What_would_be_lost_is_refused(Type type)
    {
        var cupboard = typeof(Cupboard<>).MakeGenericType(typeof(Cupboard<>).MakeGenericType(type));
        for (int i = 0; i < 2; i++)
            Assert.Throws<NotSupportedException>(() => serializer.TrySerialize(cupboard, Activator.CreateInstance(cupboard), out _));
    }
}
