/*
 * Checks that finished quests change what stands in the world, by comparing which parts of the
 * AfterQuest objects are active before and after the hero's quests are set.
 */
namespace Play;

public class AfterQuestTests : PlayTest
{
    [Fact]
    public void WhatSomebodyWasHelpedWithIsSeenFromThenOn()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(60);
        Assert.Equal((false, true, true), Look());
        // The quests are set in the running game, so the objects have to notice the change without
        // the map being loaded again.
        Hero.Quests = [Done("WheelForJoss"), Done("HornsForRhea")];
        Step(60);
        Assert.Equal((true, false, false), Look());

        static CharacterQuest Done(string quest) => new() { dataId = BaseGameData.MakeDataId(quest), isComplete = true };

        static (bool Mended, bool Lame, bool Burning) Look()
        {
            var all = Scenes.FindAll<AfterQuest>().ToArray();
            return (IsThere(all, "Mended"), IsThere(all, "Lame"), IsThere(all.Where(after => after.GameObject.Name.StartsWith("Brazier")), "Fire"));
        }

        // Takes the first child of that name and throws if there is none, so a renamed part fails
        // the test instead of counting as hidden. A part below an inactive parent counts as hidden
        // too.
        static bool IsThere(IEnumerable<AfterQuest> all, string part) =>
            all.SelectMany(after => after.Transform.Children).First(child => child.GameObject.Name == part).GameObject.ActiveInHierarchy;
    }
}
