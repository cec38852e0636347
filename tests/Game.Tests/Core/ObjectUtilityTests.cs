/*
 * Checks helpers that remove components or whole objects along the hierarchy, and those that
 * measure rectangles and boxes in the world. Removal has to show at once, so no frame is run
 * between a call and its check.
 */
using Engine.Space;
using Engine.Widgets;

namespace Core;

public class ObjectUtilityTests : EngineTest
{
    [Fact]
    public void ComponentsAndTheirObjectsGoAtOnce()
    {
        var top = new GameObject("Top");
        var middle = new GameObject("Middle", top);
        var low = new GameObject("Low", middle);
        foreach (var item in new[] { top, middle, low })
            item.Add<SphereCollider>();
        // Starts at the lowest object and goes up, taking the collider of each object on the way.
        low.RemoveComponentsInParent<SphereCollider>(true);
        Assert.Null(top.GetInChildren<SphereCollider>(true));
        middle.Add<SphereCollider>();
        low.Add<SphereCollider>();
        // The top has no collider any more and stays, while the two below it go with theirs.
        top.RemoveObjectsByComponentInChildren<SphereCollider>(true);
        Assert.Equal((true, false, false), (top.Exists(), middle.Exists(), low.Exists()));
        ((GameObject?)null).RemoveComponents<Collider>();
    }

    [Fact]
    public void ARectangleFillsItsParentAndIsMeasuredOnTheScreen()
    {
        var parent = (RectTransform)RectTransform.Make("Parent").Transform;
        parent.Size = new Vector2(40, 20);
        parent.LocalScale = new Vector3(2);
        var child = (RectTransform)RectTransform.Make("Child").Transform;
        child.SetAndStretchToParentSize(parent);
        Assert.Equal(new Vector2(40, 20), child.Size);
        // Size is in the parent's units and stays 40 by 20. On the screen the scale of 2 doubles
        // it, centred on the origin.
        Assert.Equal(new Rectangle(-40, -20, 80, 40), child.GetWorldRect());
    }

    [Fact]
    public void ATurnedBoxHasItsOwnSize()
    {
        var box = new GameObject("Box").Add<BoxCollider>();
        box.Transform.SetPose(new Vector3(5, 0, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2));
        box.Transform.LocalScale = new Vector3(4, 1, 1);
        box.GetActualSizeBoundsPoints(out var size, out var points);
        Assert.Equal(4, size.X, 0.01f);
        // The quarter turn about Y lays the box's own X side along the world's Z axis, so points 0
        // and 1 are 4 apart there. Points 0 and 7 are opposite corners with the centre between
        // them.
        Assert.Equal(4, MathF.Abs(points[0].Z - points[1].Z), 0.01f);
        Assert.Equal(new Vector3(5, 0, 0), (points[0] + points[7]) / 2);
    }
}
