/*
 * Checks how an animation graph turns clips into the pose of a model's bones. The constructor
 * builds a small model with a root and a pair of arms and starts a graph on its view; each test
 * then sets an output node or a script, evaluates, and reads the arms' angles in degrees. Key and
 * Clip build short clips from text, in which a bone's name is followed by its three angles.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

public sealed class AnimationGraphTests : EngineTest
{
    private readonly ModelView view;
    private readonly AnimationGraph graph;

    public AnimationGraphTests()
    {
        var model = Definition.Make<Model>("Stick");
        model.bones.Add(new ModelBone { name = "Root" });
        // As a pair it also brings ArmL, which the tests look up though it is listed nowhere.
        model.bones.Add(new ModelBone { name = "ArmR", @in = "Root", at = new Vector3(1, 0, 0), pair = true });
        view = new GameObject("Stick").Add<ModelView>();
        view.Model = model;
        graph = new AnimationGraph(view);
        // Evaluate writes no bones once a graph is stopped, so it has to be playing first.
        graph.Play();
    }

    [Fact]
    public void Halves_repeat_on_the_other_side()
    {
        var clip = Clip(loops: true, Key(0, "ArmR 40 10 5"), Key(0.25f, "ArmR 0 0 0"));
        (clip.length, clip.halves) = (1, true);
        graph.Output = new ClipNode(clip);
        graph.Evaluate(0.5f);
        // Half of the length of 1 has passed, so the key at 0 comes again on the other arm.
        // Mirroring keeps the first angle and negates the others: 10 becomes 350 and 5 becomes
        // 355.
        Close(new Vector3(40, 350, 355), view.FindBone("ArmL")!.LocalEuler);
    }

    [Fact]
    public void A_cross_fade_passes_smoothly_between_its_inputs()
    {
        var mixer = new MixerNode(2);
        mixer.Connect(0, new ClipNode(Clip(false, Key(0, "ArmR 0 0 0"), Key(1, "ArmR 0 0 0"))), 0.75f);
        mixer.Connect(1, new ClipNode(Clip(false, Key(0, "ArmR 40 0 0"), Key(1, "ArmR 40 0 0"))), 0.25f);
        graph.Output = mixer;
        graph.Evaluate(0);
        // 0.75 of 0 degrees and 0.25 of 40 degrees make 10.
        Assert.Equal(10, view.FindBone("ArmR")!.LocalEuler.X, 0.2f);

        // What remains alone counts fully, whatever weight it had.
        mixer.Disconnect(0);
        graph.Evaluate(0);
        Assert.Equal(40, view.FindBone("ArmR")!.LocalEuler.X, 0.2f);
    }

    [Fact]
    public void Whoever_comes_into_sight_stands_as_he_does_by_then()
    {
        graph.Output = new ClipNode(Clip(false, Key(0, "ArmR 0 0 0"), Key(1, "ArmR 40 0 0")));
        graph.Evaluate(0);
        graph.Advance(1);
        // The angle is read only after this, and must be that of second 1, not the 0 at which the
        // view was last evaluated.
        view.MarkSeen();
        Assert.Equal(40, view.FindBone("ArmR")!.LocalEuler.X, 0.2f);
    }

    [Fact]
    public void Layers_cover_masked_bones_add_up_or_change_nothing()
    {
        var mask = Definition.Make<BoneMask>("Right");
        mask.bones.Add("ArmR");
        var still = Clip(false, Key(0, "ArmR 20 0 0", "ArmL 20 0 0"), Key(1, "ArmR 20 0 0", "ArmL 20 0 0"));
        var raised = Clip(false, Key(0, "ArmR 50 0 0", "ArmL 50 0 0"), Key(1, "ArmR 60 0 0", "ArmL 60 0 0"));
        var layers = new LayerMixerNode(3);
        layers.Connect(0, new ClipNode(still));
        layers.Connect(1, new ClipNode(raised));
        // A clip without keys on the topmost layer must not pull the bones back to rest.
        layers.Connect(2, new ClipNode(Definition.Make<AnimationClip>("Empty")));
        layers.SetMask(1, mask);
        graph.Output = layers;
        graph.Evaluate(0);
        // The mask lets the raised clip replace ArmR only, so ArmL keeps the 20 of the layer
        // below.
        Assert.Equal((50, 20), Arms());

        layers.SetMask(1, null);
        layers.SetAdditive(1, true);
        graph.Evaluate(1);
        // An additive layer counts by its difference from its first key: 60 - 50 = 10, on top of
        // 20. Without the mask both arms get it.
        Assert.Equal((30, 30), Arms());
    }

    [Fact]
    public void A_script_prepares_the_frame_that_is_evaluated()
    {
        var script = new Steering(Clip(false, Key(0, "ArmR 0 0 0"), Key(1, "ArmR 80 0 0")));
        graph.AddScript(script);
        graph.Evaluate(0.25f);
        Assert.Equal(0.25f, script.Prepared);
        // The script sets the clip's time to 1, hence 80; the 0.25 seconds alone would give 20.
        Assert.Equal(80, view.FindBone("ArmR")!.LocalEuler.X, 0.2f);

        graph.Stop();
        // Turned back by hand, so that a stopped graph that still wrote its 80 degrees would be
        // noticed.
        view.FindBone("ArmR")!.LocalRotation = Quaternion.Identity;
        graph.Evaluate(1);
        Assert.Equal(0, view.FindBone("ArmR")!.LocalEuler.X);
    }

    [Fact]
    public void Evaluating_allocates_nothing()
    {
        var layers = new LayerMixerNode(2);
        layers.Connect(0, new ClipNode(Clip(true, Key(0, "ArmR 0 0 0"), Key(1, "ArmR 9 0 0"))));
        layers.Connect(1, new ClipNode(Clip(true, Key(0, "ArmL 0 0 0"), Key(1, "ArmL 9 0 0"))));
        graph.Output = layers;
        // Not measured, so what is made once on first use doesn't count.
        graph.Evaluate(0.1f);
        // Counts this thread only, so tests that run beside it can't disturb the result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 50; i++)
            graph.Evaluate(0.1f);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>
    /// Rounded to whole degrees, so that tuples can be compared exactly.
    /// </summary>
    private (int, int) Arms() =>
        ((int)MathF.Round(view.FindBone("ArmR")!.LocalEuler.X), (int)MathF.Round(view.FindBone("ArmL")!.LocalEuler.X));

    private static KeyPose Key(float at, params string[] pose) =>
        new() { at = at, pose = [.. pose.Select(text => BoneTurn.Parse(text, null))] };

    private static AnimationClip Clip(bool loops, params KeyPose[] keys) =>
        new() { Name = "clip", loops = loops, keys = [.. keys] };

    private static void Close(Vector3 expected, Vector3 found) => Assert.True(Vector3.Distance(expected, found) < 0.5f, $"{found}");

    /// <summary>
    /// Gives its node the clip as sole input when the node is created, which PrepareFrame relies
    /// on. The time set there already counts in the same evaluation.
    /// </summary>
    private sealed class Steering(AnimationClip clip) : AnimationBehaviour
    {
        public float Prepared { get; private set; }

        public override void OnNodeCreated(ScriptNode node)
        {
            node.SetInputCount(1);
            node.Connect(0, new ClipNode(clip));
        }

        public override void PrepareFrame(ScriptNode node, float seconds)
        {
            Prepared = seconds;
            node.GetInput(0)!.Time = 1;
        }
    }
}
