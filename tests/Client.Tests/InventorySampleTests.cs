/*
 * Plays the inventory scene with a simulated mouse and frames stepped by hand. The constructor
 * resets the loop, opens the scene and takes the bag and its slots. The tests drag between places
 * by index and compare what the bag holds with what the icons show.
 */
using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Widgets;

namespace Client.Tests;

/// <summary>The backpack of the gallery: list, grid and dragging together.</summary>
[Collection("gallery")]
public class InventorySampleTests : IDisposable
{
    private readonly BagSlot[] slots;
    private readonly Bag bag;

    public InventorySampleTests()
    {
        MainLoop.Reset();
        Scenes.Open("Inventory");
        MainLoop.Step(0.02);
        MainLoop.Step(0.02);
        var grid = Scenes.FindFirst<BagGrid>()!;
        (bag, slots) = (grid.Bag, grid.GameObject.GetAllInChildren<BagSlot>());
    }

    public void Dispose()
    {
        // Leaves no synchronization context on this thread for whatever runs next.
        SynchronizationContext.SetSynchronizationContext(null);
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void A_drop_changes_the_list_and_the_list_changes_the_grid()
    {
        var (first, second) = (bag[0], bag[1]);
        Drag(0, 1);
        Assert.Equal((second, first), (bag[0], bag[1]));
        Assert.Same(first!.Icon, Icon(1).Sprite);
        Assert.Equal(1, Icon(0).Opacity);
        bag[0] = null;
        Assert.Null(Icon(0).Sprite);
    }

    [Fact]
    public void A_refused_drop_goes_back()
    {
        // Throws if no item in the scene is fixed, so the test depends on the sample holding one.
        var sealedPlace = Enumerable.Range(0, bag.Count).First(place => bag[place] is { IsFixed: true });
        var first = bag[0];
        Drag(0, sealedPlace);
        // The icon is still partly transparent just after the drop; the 20 steps below give it 0.4
        // seconds to return.
        Assert.True(Icon(0).Opacity < 1);
        for (var i = 0; i < 20; i++)
            MainLoop.Step(0.02);
        Assert.Equal((first, 1f), (bag[0], Icon(0).Opacity));
        Assert.Same(first!.Icon, Icon(0).Sprite);
    }

    private Image Icon(int place) => slots[place].Transform.Find("Icon")!.GameObject.Get<Image>()!;

    /// <summary>
    /// Press and release each get a step of their own, after the pointer has arrived, so that the
    /// widgets see them in separate frames.
    /// </summary>
    private void Drag(int from, int to)
    {
        Point(from);
        Mouse.Set(MouseButton.Left, true);
        MainLoop.Step(0.02);
        Point(to);
        Mouse.Set(MouseButton.Left, false);
        MainLoop.Step(0.02);
    }

    private void Point(int place)
    {
        var centre = ((RectTransform)slots[place].Transform).WorldRect.Centre;
        Mouse.MoveTo(new Vector2(centre.X, centre.Y));
        MainLoop.Step(0.02);
    }
}
