using Brevant;
using Engine.Devices;

namespace Screens;

public class UnaskedTests : ScreenTest
{
    [Fact]
    public void ARewardWaitsForTheBagAndTheEndOfAFight()
    {
        Enter();
        Press(Key.I);
        Step(10);
        TutorialManager.Instance.Panel!.AddQueueComplete(GameInstance.Quests[BaseGameData.MakeDataId("HandsThatCook")]);
        Step(20);
        Assert.Null(Scenes.FindFirst<TutorialRewardPopup>());
        EndSafeAreas();
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
        wolf.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ * 3, Quaternion.Identity, true);
        wolf.SetTargetEntity(null);
        CharacterPopup.Instance!.Close();
        Step(3);
        Assert.False(Unasked.MayOpen); // it only has to look round
        wolf.SetTargetEntity(Hero);
        Step(10);
        Assert.Null(Scenes.FindFirst<TutorialRewardPopup>());
        wolf.CurrentHp = 0;
        wolf.Killed(Hero.GetInfo());
        StepUntil(() => Scenes.FindFirst<TutorialRewardPopup>() is not null, "he never hears of it");
        Assert.False(Unasked.MayOpen);
        StepUntil(() => Unasked.MayOpen, "nothing else may open for ever");
    }
}
