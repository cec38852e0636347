using Brevant;

namespace Screens;

public sealed class FirstStepsTests : ScreenTest
{
    [Fact]
    public void WhoHasNeverRolledReadsOfItBeforeTheFirstHeavyBlow()
    {
        Enter();
        TutorialManager.Instance.ClearTutorial();
        EndBeasts();
        EndSafeAreas();
        var hint = Scenes.FindFirst<FirstSteps>()!.Transform.Children.Single(child => child.GameObject.Name == "Roll").GameObject;
        var wolf = Put("Wolf", Hero.EntityTransform.Position + new Vector3(4, 0, 0));
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(5);
        wolf.IsImmune = false;
        wolf.SetTargetEntity(Hero);
        StepUntil(() => hint.ActiveSelf, "nobody tells him", 2);
    }
}
