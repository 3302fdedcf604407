namespace Zelva.Game.Tests;

public class BetterListTests
{
    static BetterList<int> Numbers(params int[] items)
    {
        var list = new BetterList<int>();
        list.AddRange(items);
        return list;
    }

    [Fact]
    public void It_grows_by_doubling_and_keeps_its_room()
    {
        Assert.Null(new BetterList<int>().buffer);
        Assert.Equal([1, 128, 128, 256], new[] { 0, 100, 128, 129 }.Select(n => BetterList<int>.Create(n).buffer!.Length));
        var list = Numbers([.. Enumerable.Range(0, 33)]);
        Assert.Equal(64, list.buffer!.Length);
        list.Clear();
        Assert.Equal((0, 64, 0), (list.Count, list.buffer.Length, list.buffer[5]));
        list.Release();
        Assert.Null(list.buffer);
        Assert.Empty(list);
    }

    [Theory]
    [InlineData(-1, "1 2 9")]
    [InlineData(0, "9 1 2")]
    [InlineData(2, "1 2 9")]
    [InlineData(7, "1 2 9")]
    public void A_wrong_place_to_insert_is_the_end(int index, string expected)
    {
        var list = Numbers(1, 2);
        list.Insert(index, 9);
        Assert.Equal(expected, string.Join(" ", list));
    }

    [Fact]
    public void Removing_forgives()
    {
        var list = Numbers(5, 3, 5);
        list.RemoveAt(3);
        list.RemoveAt(-1);
        Assert.True(list.Remove(5));
        Assert.Equal([3, 5], list);
        Assert.Equal(0, list.buffer![2]);
        list.RemoveAll(5);
        Assert.Equal(3, list.Pop());
        Assert.Equal(0, list.Pop());
    }

    [Fact]
    public void Absent_elements_are_never_found()
    {
        BetterList<string?> list = [null, "abc"];
        Assert.False(list.Contains(null));
        Assert.Equal(1, list.IndexOf(new string("abc".ToCharArray())));
        Assert.Equal(-1, list.IndexOf("ABC"));
    }

    [Fact]
    public void Sorting_keeps_the_order_of_equals()
    {
        var list = new BetterList<string>();
        list.AddRange("b1 a1 c1 a2 b2 a3".Split(' '));
        list.Sort((left, right) => left[0] - right[0]);
        Assert.Equal("a1 a2 a3 b1 b2 c1", string.Join(" ", list));
        list.Reverse();
        Assert.Equal("c1", list[0]);
    }

    [Fact]
    public void A_list_may_be_added_to_itself_and_grow_while_walked()
    {
        var list = Numbers(1, 2);
        list.AddRange(list);
        Assert.Equal([1, 2, 1, 2], list);
        int seen = 0;
        foreach (int item in list)
            if (seen++ == 0) list.Add(item);
        Assert.Equal(5, seen);
    }

    class Guest { public string? name; public BetterList<Guest> friends = []; public BetterList<int> scores = []; }

    [Fact]
    public void A_deep_copy_shares_nothing()
    {
        var guest = new Guest { name = "Ana", friends = [new() { name = "Ben" }], scores = [3, 1, 2] };
        var copy = Cloner.DeepCopy(guest)!;
        copy.friends[0].scores.Add(1);
        Assert.Equal("Ben", copy.friends[0].name);
        Assert.Empty(guest.friends[0].scores);

        Assert.Equal("[3,1,2]", guest.ToTree()["scores"]!.ToJson());
    }

    [Fact]
    public void Data_that_is_no_list_is_refused_and_changes_nothing()
    {
        var list = Numbers(1, 2, 3);
        var result = new DataSerializer().TryDeserialize(DataTree.ParseJson("{\"a\":1}"), ref list);
        Assert.True(result.Failed);
        Assert.Equal("Expected list in {\"a\":1}", result.Messages[0]);
        Assert.Equal([1, 2, 3], list!);
    }
}
