/// <summary>
/// Exercises pools that lend copies of templates and take them back, and then items that destroy
/// themselves. A pool needs Init first, with its templates, the parent for idle copies and the
/// number to prepare; after that Get moves a copy from idle to AliveList and Return or ReturnAll
/// moves it back. The constructor makes a new shelf and stage for each test, so idle and lent
/// copies can be told apart by parent.
/// </summary>
public class PoolTests : EngineTest
{
    private readonly Transform shelf;
    private readonly Transform stage;

    public PoolTests() => (shelf, stage) = (new GameObject("Shelf").Transform, new GameObject("Stage").Transform);

    [Fact]
    public void WhatWasReturnedIsLentAgain()
    {
        var pool = new GameObjectPool();
        pool.Init([new GameObject("Template")], shelf, 2);
        Assert.Equal(2, shelf.ChildCount);
        Assert.All(shelf.Children, idle => Assert.False(idle.GameObject.ActiveSelf));

        var first = pool.Get(stage);
        // Spoils the pose so that the last assertion proves Get resets position, rotation and
        // scale.
        first.Transform.SetLocalPose(new Vector3(1, 2, 3), Angles.FromEuler(0, 90, 0), new Vector3(5));
        pool.Return(first);
        pool.Return(first); // must not be idle twice
        // Two copies exist, so the third Get has to make one. Had the double Return queued first
        // twice, only two distinct objects would come out.
        GameObject[] lent = [pool.Get(stage), pool.Get(stage), pool.Get(stage)];

        Assert.Equal(3, lent.Distinct().Count());
        Assert.Contains(first, lent);
        Assert.Equal(lent, pool.AliveList);
        Assert.All(lent, item => Assert.Equal(
            (true, stage, Vector3.Zero, Quaternion.Identity, Vector3.One),
            (item.ActiveSelf, item.Transform.Parent, item.Transform.LocalPosition, item.Transform.LocalRotation, item.Transform.LocalScale)));
    }

    [Fact]
    public void ComponentsReturnTogetherAndOnlyTheIdleAreCleared()
    {
        var template = new GameObject("Template").Add<AutoDestroy>();
        template.IsEnabled = false;
        var pool = new PoolManager<AutoDestroy>();
        pool.Init([template], shelf, 0);
        var (first, second) = (pool.Get(stage), pool.Get(stage));
        pool.ReturnAll();
        Assert.Empty(pool.AliveList);
        Assert.Same(first, pool.Get(stage));
        // Only second is idle here, because first has just been lent again.
        pool.Clear();
        Assert.True(first.Exists());
        Assert.False(second.Exists());
    }

    [Fact]
    public void WhatWasDestroyedIsNotLentAgain()
    {
        var pool = new PoolManager<AutoDestroy>();
        var template = new GameObject("Template").Add<AutoDestroy>();
        template.IsEnabled = false;
        pool.Init([template], shelf, 1);
        // Destroyed while lent, so ReturnAll must not put it among the idle.
        pool.Get(stage).GameObject.Destroy();
        pool.ReturnAll();
        var next = pool.Get(stage);
        pool.Return(next);
        // Destroyed while idle, so the next Get has to pass over it.
        next.GameObject.Destroy();
        Assert.True(pool.Get(stage).Exists());
        Assert.Single(pool.AliveList);
    }

    [Fact]
    public void WithoutTemplatesThereIsNothingToLend()
    {
        var pool = new GameObjectPool();
        // A null template is skipped, so asking for three copies prepares none.
        pool.Init([null], shelf, 3);
        Assert.Equal(0, pool.IdleCount);
        Assert.Throws<InvalidOperationException>(() => pool.Get(stage));
    }

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(0.12f, false, 4)]
    [InlineData(9, true, 0)]
    public void ThingsEndByThemselves(float lifeTime, bool atOnce, int frames)
    {
        var item = new GameObject("Item");
        // Adding the component to an inactive object lets both fields be set before it wakes.
        item.SetActive(false);
        var end = item.Add<AutoDestroy>();
        (end.lifeTime, end.destroyOnAwake) = (lifeTime, atOnce);
        item.SetActive(true);
        // The item must survive until the last step; with zero frames it must be gone on
        // activation alone, whatever its lifeTime.
        for (var i = 0; i < frames; i++)
        {
            Assert.True(item.Exists());
            Step();
        }
        Assert.False(item.Exists());
    }
}
