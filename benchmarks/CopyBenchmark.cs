/*
 * Times two ways to get the same small tree of objects: Build makes it in code, Copy makes it from
 * a template that Build made once. Both hang their trees on one sleeping shelf, and Measure.Ratio
 * gets the two times with a factor of 5.
 */
using System.Numerics;
using Engine;

/// <summary>Copying a template of 20 objects and 40 components against code that builds the same by hand.</summary>
public sealed class CopyBenchmark : IBenchmark
{
    private const int Children = 19;

    public string Name => "assets";

    public bool Run()
    {
        MainLoop.Reset();
        // Asleep, because what wakes up waits for a frame, and none comes here.
        var shelf = new GameObject("shelf");
        shelf.SetActive(false);
        var template = Build(shelf);
        // Destroying is part of both measurements, so it weighs the same on either side and the
        // shelf doesn't fill up.
        var byHand = Measure.Microseconds(() => Build(shelf).DestroyNow());
        var byCopy = Measure.Microseconds(() => template.Copy(shelf).DestroyNow());
        return Measure.Ratio("a tree", byCopy, byHand, 5);
    }

    /// <summary>
    /// The root and 19 children with two components each. Panel and slots refer to each other, and
    /// the children's slots also to their own Transform, so the tree has references within itself
    /// besides plain values.
    /// </summary>
    private static GameObject Build(GameObject shelf)
    {
        var root = new GameObject("root", shelf);
        var panel = root.Add<Panel>();
        root.Add<Slot>().owner = panel;
        panel.slots = new List<Slot>(Children);
        for (var i = 0; i < Children; i++)
        {
            var item = new GameObject("item", root);
            item.Transform.LocalPosition = new Vector3(i, 0, 0);
            var slot = item.Add<Slot>();
            slot.owner = panel;
            slot.index = i;
            slot.title = "slot";
            slot.price = new Price { amount = i, rate = 0.5f };
            slot.place = item.Transform;
            panel.slots.Add(slot);
            item.Add<Caption>().text = "text";
        }
        return root;
    }

    private sealed class Panel : Component
    {
        public List<Slot> slots = [];
    }

    private sealed class Slot : Component
    {
        public int index;
        public string title = "";
        public Price price;
        public Panel? owner;
        public Transform? place;
    }

    private sealed class Caption : Component
    {
        public string text = "";
        public Vector2 size = Vector2.One;
        public AuthoredEvent onClick = new();
    }

    private struct Price
    {
        public int amount;
        public float rate;
    }
}
