/*
 * Plays the game's own ways of moving and measures how far a foot slides while it bears weight.
 * The clip moves the body on the spot, so the test adds the way the body would have gone at the
 * clip's speed. A foot that holds its ground then has the same place in each sample. The largest
 * distance from the first sample decides.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

/// <summary>The game's own bodies and ways of moving: feet stay where they were put down.</summary>
public sealed class GaitTests : EngineTest
{
    [Theory]
    [InlineData("Models/Person", "Animations/Person/Walk", "FootR")]
    [InlineData("Models/Person", "Animations/Person/Run", "FootL")]
    [InlineData("Models/Person", "Animations/Person/Sprint", "FootR")]
    [InlineData("Models/Person", "Animations/Person/RunLeft", "FootR")]
    [InlineData("Models/Person", "Animations/Person/WalkBackward", "FootL")]
    [InlineData("Models/Person", "Animations/Person/CrouchWalk", "FootL")]
    [InlineData("Models/Wolf", "Animations/Beast/Walk", "HandR")]
    [InlineData("Models/Wolf", "Animations/Beast/Run", "FootR")]
    [InlineData("Models/Deer", "Animations/Beast/Walk", "FootL")]
    [InlineData("Models/Bear", "Animations/Beast/Walk", "HandL")]
    public void Standing_feet_do_not_slide(string modelAddress, string clipAddress, string foot)
    {
        var clip = Assets.Load<AnimationClip>(clipAddress)!;
        var view = new GameObject("Body").Add<ModelView>();
        view.Model = Assets.Load<Model>(modelAddress);
        var node = new ClipNode(clip);
        var graph = new AnimationGraph(view) { Output = node };
        graph.Play();
        var footfall = clip.Gait!.feet.First(one => one.Bone == foot);
        // The heading is in degrees from +Z towards +X: 0 gives (0, 0, 1) and 90 gives (1, 0, 0).
        var (sin, cos) = MathF.SinCos(clip.heading * MathF.PI / 180);
        var speed = new Vector3(sin, 0, cos) * clip.Speed;

        Vector3? first = null;
        var worst = 0f;
        // From when the whole sole is down until the heel begins to rise.
        for (var share = 0.2f; share < 0.58f; share += 0.02f)
        {
            // Share runs over the time this foot is on the ground, which begins at its footfall;
            // both are parts of the clip's length.
            var time = (footfall.Share + share * clip.Gait.ground) * clip.Length;
            node.Time = time;
            // Evaluating by 0 poses the body at the time just set without moving on from it.
            graph.Evaluate(0);
            var place = view.FindBone(foot)!.Position + speed * time;
            first ??= place;
            worst = Math.Max(worst, Vector3.Distance(first.Value, place));
        }
        Assert.True(worst < 0.03f, $"{foot} slides {worst:F3} m");
    }
}
