/*
 * Brings the hero into situations that call for advice and checks which hint under FirstSteps is
 * active. Both tests find the hints as named children of that component, then step the game until
 * the expected one switches on. EndBeasts comes first in each, so that only the foe or the place
 * the test sets up counts.
 */
using Brevant;
using Engine.Devices;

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
        // With its activity off the wolf does not act by itself, so the target set below is what
        // calls for the hint.
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(5);
        wolf.IsImmune = false;
        wolf.SetTargetEntity(Hero);
        StepUntil(() => hint.ActiveSelf, "nobody tells him", 2);
    }

    [Fact]
    public void WhoHasALongWayHearsOfTheMapFirstAndOfWalkingUntilHeDoes()
    {
        var character = NewCharacter("Guardian", "Ada");
        character.Quests = [new CharacterQuest { dataId = BaseGameData.MakeDataId("StrayForRhea") }];
        PlayAlone(character);
        StepUntil(() => Scenes.FindFirst<FirstSteps>() is not null && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "no panels");
        EndBeasts();
        var hints = Scenes.FindFirst<FirstSteps>()!.Transform.Children.ToDictionary(child => child.GameObject.Name, child => child.GameObject);
        Hero.Teleport(Errand.FindGround(new(150, 0, 150)), Quaternion.Identity, true);
        Step(200, 0.1);
        Assert.True(hints["Walk"].ActiveSelf);
        Keyboard.Set(Key.W, true);
        StepUntil(() => hints["Travel"].ActiveSelf, "nobody tells him", 3);
        Keyboard.Set(Key.W, false);
        Step(5);
        Assert.True(hints["Travel"].Get<Prompt>()!.IsSeen);
        // From x 150 to x 100 he comes fifty units along, and that must be enough to end the hint,
        // which was still active without the key held.
        Errand.GoNear(new(100, 0, 150));
        Step(5);
        Assert.False(hints["Travel"].ActiveSelf);
    }
}
