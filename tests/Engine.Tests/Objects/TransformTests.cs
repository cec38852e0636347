/*
 * Checks how local and world poses of nested transforms depend on each other, and what a change of
 * parent does to pose and activity. Poses are set on one side and read on the other, compared
 * through Near because rotations leave rounding errors.
 */
using System.Numerics;
using Engine;

public class TransformTests : EngineTest
{
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{expected} is not {actual}");

    [Fact]
    public void World_poses_follow_the_parent()
    {
        var parent = new GameObject("parent").Transform;
        var child = new GameObject("child", parent.GameObject).Transform;
        child.LocalPosition = new Vector3(0, 0, 2);
        Near(new Vector3(0, 0, 2), child.Position);
        parent.LocalEuler = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(3);
        parent.Position = new Vector3(1, 0, 0);
        // The local (0, 0, 2) is scaled by 3 to (0, 0, 6), turned 90 degrees about Y to (6, 0, 0)
        // and moved by (1, 0, 0).
        Near(new Vector3(7, 0, 0), child.Position);
        Near(Vector3.UnitX, child.Forward);
        Near(new Vector3(0, 0, 2), parent.ToLocal(child.Position));
        child.Position = new Vector3(1, 3, 0);
        Near(new Vector3(0, 1, 0), child.LocalPosition);
    }

    [Fact]
    public void Version_changes_with_the_pose_of_any_parent()
    {
        var parent = new GameObject("parent").Transform;
        var child = new GameObject("child", parent.GameObject).Transform;
        // Read before the parent moves, so a pose remembered from here would fail the last check.
        _ = child.Position;
        var version = child.Version;
        parent.Position = Vector3.One;
        Assert.NotEqual(version, child.Version);
        Near(Vector3.One, child.Position);
    }

    [Fact]
    public void Changing_the_parent_keeps_the_world_pose_if_asked()
    {
        var parent = new GameObject("parent").Transform;
        parent.SetLocalPose(new Vector3(5, 1, 0), Angles.FromEuler(new Vector3(0, 45, 0)), new Vector3(2));
        var item = new GameObject("item").Transform;
        item.Position = new Vector3(1, 2, 3);
        item.SetParent(parent);
        Near(new Vector3(1, 2, 3), item.Position);
        // The parent's scale of 2 has to be made up for locally, or this would be 2.
        Near(Vector3.One, item.Scale);
        item.SetParent(null);
        item.LocalPosition = Vector3.UnitY;
        item.SetParent(parent, keepWorld: false);
        Near(parent.ToWorld(Vector3.UnitY), item.Position);
        // The item already hangs below this parent, so the call would close a ring; it is ignored
        // and the parent stays at the top.
        parent.SetParent(item);
        Assert.Null(parent.Parent);
    }

    [Fact]
    public void Activity_follows_the_new_parent()
    {
        var hidden = new GameObject("hidden");
        hidden.SetActive(false);
        var item = new GameObject("item");
        item.Transform.SetParent(hidden.Transform);
        Assert.False(item.ActiveInHierarchy);
        item.Transform.SetParent(null);
        Assert.True(item.ActiveInHierarchy);
    }
}
