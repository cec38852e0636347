/*
 * Lets the user switch between three camera controllers while a figure runs in a circle among
 * trees. OnCreated places the runner and the trees, registers the controllers with the shared
 * CameraController and then builds the tabs. Each tab passes its on or off state to that
 * CameraController, and OnFrame moves the runner before it updates the cameras.
 */
namespace Showroom;

/// <summary>Three ways to move a camera: after a runner, with the mouse, and from the edges of the screen.</summary>
internal sealed class Views : Component
{
    private const float Radius = 9;

    private static readonly (CameraControllerType Type, string Name)[] ways =
        [(CameraControllerType.Follow, "Follow"), (CameraControllerType.Drag, "Drag"), (CameraControllerType.Rts, "Edges")];

    private readonly CameraController cameras = new() { IsActive = true };
    private Transform runner = null!;
    /// <summary>
    /// Radians along the circle. It only grows, as sine and cosine repeat by themselves.
    /// </summary>
    private float angle;

    public static void Show() => new GameObject("Views").Add<Views>();

    protected override void OnCreated()
    {
        var person = Assets.Instantiate("Swordsman")!;
        person.Get<ClipPlayer>()!.Play(Assets.Load<AnimationClip>("Animations/Person/Run")!);
        runner = person.Transform;
        // Gives the runner its first pose before a camera is told to follow it.
        Run();
        for (var i = 0; i < 40; i++)
            Plant(i);

        // The edges scroll along the world's axes, as seen by somebody who looks towards -x.
        cameras.Init(Room.Open(new Vector3(12, 7, 0), Vector3.Zero));
        var follow = new CameraFollowController { Type = CameraControllerType.Follow };
        var drag = new Drag();
        var edges = new Edges();
        cameras.AddController(follow);
        follow.Follow(runner, new Vector3(9, 6, 0), new Vector3(0, 1, 0));
        cameras.AddController(drag);
        drag.Init();
        cameras.AddController(edges);
        edges.Init();
        // Comes last, because switching the first tab on may call ActiveController, which needs
        // the controllers to be registered.
        AddChoice();
    }

    protected override void OnFrame()
    {
        // The runner moves first, so that the following camera works with this frame's position
        // and not the last one's.
        Run();
        cameras.Update();
    }

    private void Run()
    {
        // Speed over radius gives the turn: 4 units a second on a radius of 9 is about 0.44
        // radians, or some 14 seconds a lap.
        angle += Time.Delta * 4 / Radius;
        var (sine, cosine) = MathF.SinCos(angle);
        // The direction (cosine, 0, -sine) is the derivative of the position, so the runner faces
        // along the circle.
        runner.SetPose(new Vector3(sine, 0, cosine) * Radius, Angles.LookRotation(new Vector3(cosine, 0, -sine)));
    }

    private void AddChoice()
    {
        var plate = Room.Widget("Panel", Canvas.Make("Screen").GameObject, new Vector2(472, 640), new Vector2(336, 56));
        var group = plate.Add<ToggleGroup>();
        for (var i = 0; i < ways.Length; i++)
        {
            // A copy for each tab. The callback would otherwise share i, which is 3 once the loop
            // has ended and outside the array.
            var type = ways[i].Type;
            var tab = Room.Widget("Tab", plate, new Vector2(8 + i * 108, 10), new Vector2(104, 36), ways[i].Name).Get<Toggle>()!;
            // Every tab starts off without a callback, so that setting IsOn below is a real change
            // for the first one only.
            tab.SetSilently(false);
            tab.Group = group;
            tab.onValueChanged.Add(isOn => cameras.ActiveController(type, isOn));
            tab.IsOn = i == 0;
        }
    }

    private static void Plant(int index)
    {
        var tree = new GameObject("Tree").Add<ModelView>();
        tree.Model = Assets.Load<Model>(index % 3 == 0 ? "Models/Pine" : "Models/Birch");
        // Spread evenly, but for the runner's path.
        var (away, turn) = (12 + 3.2f * MathF.Sqrt(index), index * 2.4f);
        // The nearest tree stands 12 from the middle, clear of the path at 9, and the last about
        // 32. Turning 2.4 radians each time, close to the golden angle, keeps the trees from
        // lining up in spokes.
        tree.Transform.SetPose(new Vector3(MathF.Sin(turn) * away, 0, MathF.Cos(turn) * away), Angles.FromEuler(0, index * 70, 0));
    }

    private sealed class Drag : CameraDragController
    {
        public Drag() => speed = 14;
    }

    private sealed class Edges : CameraRtsController
    {
        public Edges() => (speed, topArea, buttomArea, leftArea, rightArea) = (10, 0.03f, 0.03f, 0.06f, 0.06f);
    }
}
