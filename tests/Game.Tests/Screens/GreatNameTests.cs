/*
 * Checks that advice loses its turn when a camp chief falls and gets it back some time later, with
 * the chief's death called directly instead of fought out.
 */
using Brevant;

namespace Screens;

public sealed class GreatNameTests : ScreenTest
{
    [Fact]
    public void WhileItStandsNobodyGivesAdvice()
    {
        Enter();
        var prompts = Scenes.FindFirst<FirstSteps>()!.GameObject.GetAllInChildren<Prompt>(includeInactive: true);
        var advice = prompts.Single(prompt => prompt.GameObject.Name == "StrikeBack");
        Assert.True(advice.HasTurn);
        var chief = Put("CampChief", Hero.EntityTransform.Position + new Vector3(5, 0, 5));
        // Switched off so that the chief doesn't act on his own before his death is called.
        chief.Get<MonsterActivityComponent>()!.Enabled = false;
        Step();
        MainLoop.HasWindow = true; // nobody else sees him
        chief.Get<GreatFoe>()!.EntityOnDeath();
        MainLoop.HasWindow = false;
        chief.NetworkDestroy();
        Step(5);
        Assert.False(advice.HasTurn);
        StepUntil(() => advice.HasTurn, "it is never given", 12);
    }
}
