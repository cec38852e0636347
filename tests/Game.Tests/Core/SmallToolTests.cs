/*
 * Checks small helpers that share nothing: signed angles, a circular layout, the one running
 * mini-game and the wait for an animation. The last three need frames, which Step runs.
 */
using Brevant;

namespace Core;

public class SmallToolTests : GameTest
{
    /// <summary>
    /// The angle is signed: from x to z it is -90, and the other way round 90. A vector without
    /// length gives 0.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0, 0, 1, -90)]
    [InlineData(0, 0, 1, 1, 0, 0, 90)]
    [InlineData(0, 0, 0, 1, 0, 0, 0)]
    public void AnglesKnowLeftFromRight(float x, float y, float z, float otherX, float otherY, float otherZ, float angle) =>
        Assert.Equal(angle, VectorUtils.Angle(new(x, y, z), new(otherX, otherY, otherZ)), 0.001f);

    [Fact]
    public void ChildrenStandOnACircle()
    {
        var circle = new GameObject("Circle").Add<CircleLayoutGroup>();
        var children = Enumerable.Range(0, 4).Select(i => new GameObject($"{i}", circle.GameObject)).ToArray();
        circle.radius = 2;
        Step();
        // The last of four children ends straight below the centre, at the distance of the radius.
        // Rounding takes away what sine and cosine leave over.
        Assert.Equal((0, -2), (MathF.Round(children[3].Transform.LocalPosition.X), MathF.Round(children[3].Transform.LocalPosition.Y)));
    }

    [Fact]
    public void OnlyOneSmallGameRunsAndItWaitsForItsThings()
    {
        var first = MiniGameController.Create<TapGame>();
        var second = MiniGameController.Create<Counting>();
        // Creating the second game destroys the first at once, without a frame.
        Assert.True(first.IsDestroyed);
        Step(3);
        Assert.Equal(1, Counting.Loads);
        second.ChangeState(MiniGameState.Idle);
        Step(3);
        // Three frames have passed, but entering play happens once.
        Assert.Equal(1, Counting.Plays);
        second.Close();
        Assert.Null(MiniGameController.Instance);
    }

    [Fact]
    public void NobodyWaitsForAClipOfWhatIsGone()
    {
        var player = new GameObject("Banner").Add<Engine.Pictures.ClipPlayer>();
        var end = player.WaitUntilAnimationFinish();
        Step(2);
        // A player without a clip doesn't end the wait. Only its destruction does, and then
        // without an error.
        Assert.False(end.IsCompleted);
        player.GameObject.DestroyNow();
        Step(2);
        Assert.True(end.IsCompletedSuccessfully);
    }

    private sealed class Counting : BaseMiniGame
    {
        /// <summary>
        /// Static, because the controller makes the instance itself. The counts are never reset, so
        /// another test that creates this game would spoil them.
        /// </summary>
        public static int Loads;
        public static int Plays;

        public override void LoadAssetsEnter() => Loads++;

        public override void PlayEnter() => Plays++;
    }
}
