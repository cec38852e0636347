/*
 * Checks that the follow camera forgets a wolf once the hero swims, even while it still hunts him.
 */
using Brevant;

namespace Screens;

public class SwimmerViewTests : ScreenTest
{
    [Fact]
    public void WhoeverSwimsAwayFromHisFoesLooksWhereHeGoes()
    {
        Enter();
        EndSafeAreas();
        var camera = Scenes.FindFirst<WUQFollowCameraControls>()!;
        var pier = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Nils").EntityTransform.Position;
        var lake = Errand.FindGround(pier + new Vector3(0, 0, -7));
        var wolf = Release("Wolf", Hero.EntityTransform.Position + new Vector3(0, 0, 4));
        // The wolf must be among the foes first, or the empty list at the end would prove nothing.
        StepUntil(() => camera.Foes.Contains(wolf.EntityTransform), "nobody sees who bites", 5);

        Hero.Teleport(lake, Quaternion.Identity, false);
        wolf.Teleport(pier + new Vector3(0, 0, -3), Quaternion.Identity, false);
        StepUntil(() => Hero.MovementState.Has(MovementState.IsUnderWater), "he doesn't swim", 5);
        wolf.SetAttackTarget(Hero);
        Step(2);
        // He is still hunted, so only the swimming can have emptied the list.
        Assert.Same(Hero, wolf.GetTargetEntity());
        Assert.Empty(camera.Foes);
    }
}
