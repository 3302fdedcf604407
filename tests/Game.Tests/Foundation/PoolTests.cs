using System.Numerics;

namespace Zelva.Game.Tests;

public sealed class PoolTests : StagedTests
{
    readonly List<string> log = [];

    public PoolTests() => Log.Listener = (_, line) => log.Add(line);

    public override void Dispose()
    {
        Log.Listener = null;
        base.Dispose();
    }

    static readonly Func<GameObject, GameObject> make = on => new("card", on);

    [Fact]
    public void A_pool_grows_and_takes_back_what_it_gave()
    {
        var template = new ObjectTemplate("Card", make) { InitPoolSize = 3 };
        var taken = Enumerable.Range(0, 4).Select(_ => ObjectPool.Instantiate(template, new Vector2(10, 20))).ToArray();
        Assert.Equal(4, taken.Distinct().Count());
        Assert.Equal(DebugUtils.IsDebugBuild, log.Count == 1);      // warns of a pool made late
        ObjectPool.Destroy(taken[1]);
        ObjectPool.Destroy(taken[1]);
        Assert.False(taken[1].IsActive);
        Assert.Same(taken[1], ObjectPool.Instantiate(template));
        Assert.NotSame(taken[1], ObjectPool.Instantiate(template));
    }

    [Fact]
    public void What_a_scene_holds_already_is_taken_first()
    {
        var template = new ObjectTemplate("Card", make) { InitPoolSize = 1 };
        var pools = new PoolCreator();
        GameObject there = new("there", stage.Persistent);
        pools.GetCreatedPool(template).pooledObjects = [there];
        new GameObject("pools", stage.Persistent).Add(pools);
        Assert.False(there.IsActive);
        Assert.Same(there, ObjectPool.Instantiate(template));
        Assert.NotSame(there, ObjectPool.Instantiate(template));
    }

    [Fact]
    public void A_pool_that_may_not_grow_takes_the_oldest_again()
    {
        var pool = SceneObjectPool.CreatePool(new("Card", make), 2);
        var (first, second) = (pool.Instantiate(default, 0), pool.Instantiate(default, 0));
        Assert.Same(first, pool.Instantiate(default, 0));
        Assert.Same(second, pool.Instantiate(default, 0));
    }

    [Fact]
    public void Emptying_a_pool_ends_even_when_its_place_has_gone()
    {
        var pool = SceneObjectPool.CreatePool(new("Card", make), 2);
        var (kept, destroyed) = (pool.Instantiate(default, 0)!, pool.Instantiate(default, 0)!);
        destroyed.Destroy();
        pool.DestroyPool();
        stage.Advance(.01f);
        pool.ResetPool();
        stage.Advance(.01f);
        Assert.Equal((0, false), (pool.UsedCount, kept.IsAlive));
    }

    [Fact]
    public void Rows_are_free_while_they_are_switched_off()
    {
        var rows = new ItemPool<Label>();
        rows.Setup(new("list", stage.Persistent), on => new GameObject("row", on).Add(new Label("", TextStyles.Body)));
        var first = rows.GetItemFromPool();
        Assert.Same(first, rows.GetItemFromPool());
        first.Owner.SetActive(true);
        Assert.Equal("row1", rows.GetItemFromPool().Owner.Name);
        rows.ResetPool();
        Assert.Same(first, rows.GetItemFromPool());
    }
}
