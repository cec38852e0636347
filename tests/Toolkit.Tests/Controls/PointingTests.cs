/*
 * Moves the mouse over two boxes in front of a camera and compares the calls an interactive
 * pointer makes with an expected diary. The constructor builds the scene and hands camera and
 * input to the pointer. PointAt then plays one frame, in which the pointer may create a Thing for
 * the box it hits. Things write their name and the call into the diary shared with the test, so
 * both content and order are checked.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using QEL;

public class PointingTests : EngineTest
{
    private readonly List<string> diary = [];
    private readonly InputController input = new();
    private readonly Pointer pointer;
    private readonly GameObject left;
    private readonly GameObject right;

    public PointingTests()
    {
        (left, right) = (MakeBox("left", -2), MakeBox("right", 2));
        var camera = new GameObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -5);
        pointer = new Pointer(diary) { IsActive = true };
        pointer.Init(camera, input);
        pointer.InitData(0, Physics.AllLayers);
        Step();
    }

    [Fact]
    public void TheObjectUnderThePointerIsTold()
    {
        PointAt(left);
        PointAt(left);
        Mouse.Set(MouseButton.Left, true);
        PointAt(left);
        Mouse.Set(MouseButton.Left, false);
        PointAt(left);
        PointAt(right);
        pointer.IsActive = false;
        PointAt(right);
        // One press and release gives a single click among the updates. Moving on tells the old
        // box before the new one, and switching the pointer off still sends the last leave.
        Assert.Equal(["left enter", "left update", "left update", "left click", "left update", "left leave", "right enter", "right leave"], diary);
        // The boxes are centred at z 0 and the camera looks from z -5, so the near face is hit at
        // -0.5.
        Assert.Equal(-0.5f, pointer.LastHit.Z, 3);
    }

    [Fact]
    public void OnlyWhatIsOfInterestCountsAndNotTooOften()
    {
        // From here the left box is no target: pointing at it writes no enter, and only ends the
        // stay on the right one.
        pointer.AddInterestObject(right);
        PointAt(left);
        Assert.Empty(diary);
        PointAt(right);
        // With a delay of 0.12 the next two frames leave the diary as it was, and the third
        // reports the leave.
        pointer.ChangeDelay(0.12f);
        PointAt(left);
        PointAt(left);
        Assert.Equal(["right enter"], diary);
        PointAt(left);
        Assert.Equal(["right enter", "right leave"], diary);
    }

    private static GameObject MakeBox(string name, float x)
    {
        var box = new GameObject(name).Add<BoxCollider>().GameObject;
        box.Transform.Position = new Vector3(x, 0, 0);
        return box;
    }

    private void PointAt(GameObject item)
    {
        // Goes through the camera so that the mouse lands on the box wherever it is projected. The
        // step comes before the input is processed, and the pointer, which was given that input,
        // runs last.
        var place = Camera.Main!.WorldToScreen(item.Transform.Position);
        Mouse.MoveTo(new Vector2(place.X, place.Y));
        Step();
        input.Process();
        pointer.Process();
    }

    private sealed class Pointer(List<string> diary) : InteractivePointer3DController
    {
        public Vector3 LastHit { get; private set; }

        protected override InteractiveObject? Create(InterestObject interest)
        {
            LastHit = interest.HitPosition;
            return new Thing(interest.GameObject.Name, diary);
        }
    }

    private sealed class Thing(string name, List<string> diary) : InteractiveObject
    {
        public override void OnEnter() => diary.Add(name + " enter");

        public override void Update() => diary.Add(name + " update");

        public override void OnLeave() => diary.Add(name + " leave");

        public override void OnClick() => diary.Add(name + " click");
    }
}
