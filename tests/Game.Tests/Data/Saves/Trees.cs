namespace Zelva.Game.Tests;

static class Trees
{
    /// <summary>In the save format.</summary>
    public static DataTree ToTree<T>(this T? record)
    {
        Assert.True(new DataSerializer().TrySerialize(record, out var tree).Succeeded);
        return tree;
    }
}
