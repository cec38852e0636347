/*
 * Checks that an entity standing still plays a gesture now and then and breaks it off when it
 * starts to walk. It needs a running server, which the constructor starts and Dispose stops.
 * Grazer notes each call with the game's time instead of playing anything, so the test compares a
 * list of moments.
 */
using Engine.Pictures;

namespace Presentation.Animation;

public sealed class IdleGestureTests : PlayableModelTest
{
    private readonly Net.VillageManager manager;

    public IdleGestureTests()
    {
        new GameObject("Main").Add<MainController>();
        manager = new GameObject("Network").Add<Net.VillageManager>();
        // With port 0 the system picks a free one.
        manager.networkPort = 0;
        Assert.True(manager.StartServer());
    }

    public override void Dispose()
    {
        manager.StopServer();
        base.Dispose();
    }

    [Fact]
    public void Who_stands_about_does_something_now_and_then()
    {
        var deer = new GameObject("Deer").Add<Grazer>();
        var model = new GameObject("Model", deer.GameObject);
        model.Add<ModelView>();
        model.Add<PlayableCharacterModel>().customAnimations = [Acts("Graze", 2)];
        var walk = deer.Add<Net.Gliding>();
        deer.Movement = walk;
        deer.Add<PlayCustomAnimationAfterIdle>();
        manager.Assets.NetworkSpawn(deer.Identity);

        Pass(9);
        // Three seconds of standing, the 2 s of the clip and three more seconds give 3 and 8. He
        // walks from 9 to 10, so the next gesture comes at 13.
        Assert.Equal(["plays at 3", "plays at 8"], deer.Seen);
        walk.MovementState = MovementState.Forward;
        Pass(1);
        walk.MovementState = MovementState.None;
        Pass(4);
        Assert.Equal(["plays at 3", "plays at 8", "stops at 9", "plays at 13"], deer.Seen);

        void Pass(int seconds) => Step(seconds * 20);
    }

    private sealed class Grazer : BaseGameEntity
    {
        public List<string> Seen { get; } = [];

        /// <summary>
        /// The model sits on a child object.
        /// </summary>
        public override GameEntityModel? Model => GameObject.GetInChildren<GameEntityModel>();

        public override void PlayCustomAnimation(int id) => Seen.Add($"plays at {Time.Now:F0}");

        public override void StopCustomAnimation() => Seen.Add($"stops at {Time.Now:F0}");
    }
}
