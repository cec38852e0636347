/*
 * Checks that one character can finish the errands given out on two maps. She helps everybody on
 * the first map at each level from 1 to 14, then goes to level 30 and changes maps four times,
 * helping after each journey. Errands finds the work and the answers that lead to it, and Talk
 * speaks them.
 */
namespace Play;

/// <summary>Ada asks everybody what he needs, on both maps, and brings it.</summary>
public class ErrandTests : PlayTest
{
    private const int LevelsOfTheCountryside = 15;
    private const int MostLevels = 30;

    [Fact]
    public void EverybodyCanBeHelped()
    {
        TutorialManager.SkipFor("Ada");
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // Passed as a function, so that Errands gets the present hero after a journey too.
        var errands = new Errands(() => Hero, Talk);
        for (Hero.Level = 1; Hero.Level < LevelsOfTheCountryside; Hero.Level++)
            errands.HelpEverybody();
        Hero.Level = MostLevels;
        // There and back with news, and there again for what comes of it.
        for (var i = 0; i < 4; i++)
        {
            Travel();
            errands.HelpEverybody();
        }
        Assert.Empty(errands.FindUndone());
    }

    private static void Travel()
    {
        var map = Hero.CurrentMapName;
        Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(Hero);
        // The map is compared only once there is a character to ask.
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() && Hero.CurrentMapName != map, "there is no way", 60);
        Step(20);
    }

    private static void Talk(NpcEntity person, byte[] answers)
    {
        Step(3);
        Hero.NpcAction.CallServerNpcActivate(person.ObjectId);
        foreach (var answer in answers)
        {
            Step();
            Hero.NpcAction.CallServerSelectNpcDialogMenu(answer);
        }
        Step();
        // A quest that is being handed in may wait for a choice of reward; she takes the first.
        if (Hero.NpcAction.CompletingQuest is not null)
            Hero.NpcAction.CallServerSelectQuestRewardItem(0);
        Step();
    }
}
