/*
 * Checks how numbered character states are turned into animator states, and how blend shape groups
 * deform a model. The constructor prepares an animator with two layers and binds Run on key 0 to a
 * value of the "doing" parameter; a change of state sets that value and the animator follows. A
 * frame lasts 0.05 s, so the step counts in the tests are clip lengths in disguise.
 */
using Engine.Pictures;

public class AnimationTests : EngineTest
{
    private const uint Run = (uint)CharacterAnimationState.Run;

    private readonly Animator animator;
    private readonly AnimatorController actor = new();

    public AnimationTests()
    {
        animator = new GameObject("Actor").Add<Animator>();
        animator.states =
        [
            new() { name = "rest", clip = new AnimationClip { length = 1 } },
            new() { name = "run", clip = new AnimationClip { length = 0.5f }, parameter = "doing", value = 7, fade = 0.1f },
            new() { name = "wave", clip = new AnimationClip { length = 2 }, layer = 1 },
        ];
        actor.Init(animator, "doing", null);
        actor.BindAnimation(0, Run, 5);
        // The second binding must replace the first: the run state listens for 7, and 5 would
        // start nothing.
        actor.BindAnimation(0, Run, 7);
    }

    [Fact]
    public void StatesPlayTheirClips()
    {
        Step();
        // Run is bound but not playing yet, so there is no duration to give.
        Assert.False(actor.TryGetDuration(Run, out _));
        actor.ChangeState(Run);
        Assert.True(actor.TryGetDuration(Run, out var duration));
        Assert.Equal((0.5f, "run", "wave"), (duration, animator.GetState(0)!.name, animator.GetState(1)!.name));
        Assert.True(animator.IsInTransition(0));
        // Nine frames are 0.45 s of a clip of 0.5 s; two more make 0.55 s and pass its end.
        Step(9);
        Assert.False(actor.IsAnimationCompleted(Run));
        Step(2);
        Assert.True(actor.IsAnimationCompleted(Run));

        // Playing by name goes past the state manager, which still holds Run as its current state.
        actor.PlayAnimation("rest", 0);
        actor.ChangeState(Run); // is current
        Assert.Equal("rest", animator.GetState(0)!.name);
        // Given with its key, the state is applied even though it is the current one.
        actor.ChangeState(0, Run);
        Assert.Equal("run", animator.GetState(0)!.name);
    }

    [Fact]
    public void SomebodyCanWaitForTheNextAnimation()
    {
        Step();
        // The wait is for an animation that has not begun. Run starts after 5 frames and is
        // unfinished 0.4 s later, but done at 0.65 s. By then rest, which lasts 1 s, has not run
        // out, so it cannot have ended the wait.
        var end = actor.WaitUntilAnimationFinish(0);
        Step(5);
        actor.ChangeState(Run);
        Step(8);
        Assert.False(end.IsCompleted);
        Step(5);
        Assert.True(end.IsCompleted);

        end = actor.WaitUntilAnimationFinish(0);
        // Losing the animator must end the wait, or the caller would hang for good.
        animator.GameObject.Destroy();
        Step(3);
        Assert.True(end.IsCompleted);
    }

    [Fact]
    public void WhatIsMissingIsSaid()
    {
        var lines = new List<string>();
        void Hear(LogLine line) => lines.Add(line.Text);
        Log.Written += Hear;
        actor.ChangeState(5, 0);
        actor.AddStateKey(0, "other", new StateManager<uint>(true), animator);
        // Key 1 is new, so this call logs nothing. It must come before the next one, which needs a
        // key that exists but has no bindings.
        actor.AddStateKey(1, "other", new StateManager<uint>(true), animator);
        actor.PlayAnimation(1, 3, false);
        actor.PlayAnimation(0, 3, false);
        actor.BindAnimation(9, 1, 1);
        // The event outlives the test and would otherwise keep the handler and its list.
        Log.Written -= Hear;
        Assert.Equal(
            [
                "stateDict, stateManager 5 not found. Please call AddStateKey() first!",
                $"Already have key at index: 0 as {TextHash.Of("doing")}",
                "Key 1 has no defined states. Please call AddStateKey() first!",
                "StateDefineDict key 3 not found",
                "Key 9 not found. Please call AddStateKey() first!",
            ], lines);
    }

    [Fact]
    public void ShapesAreSetByGroupOnEveryPart()
    {
        var head = new GameObject("Head");
        var parts = new[] { MakeFace(head), MakeFace(new GameObject("Teeth", head)) };
        var face = new BlendShapeController();
        // The empty and the unknown shape name must be skipped without stopping "smile".
        face.Init(new BlendShapeMasterData { BlendGroupParam = new() { ["happy"] = ["smile", "", "missing"] } }, head);
        // Read now, because setting a weight changes the mesh.
        var before = parts[0].Mesh!.Vertices[0].Position;
        face.SetWeight("happy", 50);
        face.SetWeight("angry", 50);
        // Halfway from a box of 1 to a box of 2 is 1.5 times the size. The unknown group "angry"
        // adds nothing to that.
        Assert.All(parts, part => Assert.Equal(before * 1.5f, part.Mesh!.Vertices[0].Position));

        static ModelView MakeFace(GameObject on)
        {
            var view = on.Add<ModelView>();
            view.Model = MakeBox(1);
            view.Shapes = [new BlendShape { name = "smile", model = MakeBox(2) }];
            return view;
        }
    }

    private static Model MakeBox(float size) => new() { shapes = [new ModelShape { size = new Vector3(size) }] };
}
