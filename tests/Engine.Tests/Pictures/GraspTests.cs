/*
 * Checks that hands hold what they should while the game's own clips play. The first test samples
 * each two-handed clip from start to end and measures how far the left grip strays from the shaft
 * in the right one. The second plays a clip and its mirrored twin on two bodies and compares
 * opposite hands.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

/// <summary>The game's own weapons for two hands: neither hand lets go.</summary>
public sealed class GraspTests : EngineTest
{
    [Theory]
    [InlineData("SpearIdle")]
    [InlineData("SpearThrust")]
    [InlineData("SpearLunge")]
    [InlineData("AxeChop")]
    [InlineData("AxeSweep")]
    [InlineData("AxeCarry")]
    [InlineData("Chop")]
    public void The_left_hand_stays_on_the_shaft(string name)
    {
        var clip = Assets.Load<AnimationClip>($"Animations/Person/{name}")!;
        var view = new GameObject("Body").Add<ModelView>();
        view.Model = Assets.Load<Model>("Models/Person");
        var node = new ClipNode(clip);
        var graph = new AnimationGraph(view) { Output = node };
        graph.Play();
        var (right, left) = (view.FindBone("GripR")!, view.FindBone("GripL")!);
        var worst = 0f;
        for (var share = 0f; share <= 1; share += 0.05f)
        {
            node.Time = share * clip.Length;
            graph.Evaluate(0);
            // The shaft runs along Z of the right grip. Leaving Z out lets the left hand slide
            // along the shaft but not leave it.
            var held = right.ToLocal(left.Position);
            worst = Math.Max(worst, new Vector2(held.X, held.Y).Length());
        }
        Assert.True(worst < 0.04f, $"{worst:F3} m off");
    }

    [Fact]
    public void A_mirrored_clip_does_the_same_with_the_other_hand()
    {
        var clip = Assets.Load<AnimationClip>("Animations/Person/Slash")!;
        var other = new AnimationClip { Name = "Other", like = clip, mirrored = true };
        var (right, left) = (Find(clip, "GripR"), Find(other, "GripL"));
        // Mirroring swaps left and right, so X changes its sign: a right hand at X -0.3 must match
        // a left one at 0.3.
        Assert.True(Vector3.Distance(right with { X = -right.X }, left) < 0.001f, $"{right} {left}");

        static Vector3 Find(AnimationClip clip, string bone)
        {
            var view = new GameObject("Body").Add<ModelView>();
            view.Model = Assets.Load<Model>("Models/Person");
            var graph = new AnimationGraph(view) { Output = new ClipNode(clip) };
            graph.Play();
            // Both clips are posed 0.3 s after their start, so that the same moment is compared.
            graph.Evaluate(0.3f);
            return view.FindBone(bone)!.Position;
        }
    }
}
