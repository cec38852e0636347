using Brevant;
using Engine.Widgets;

namespace Screens;

public class WearHintTests : ScreenTest
{
    [Fact]
    public void WhatABeginnerHasGotToWearIsNamedUntilItIsWorn()
    {
        PlayAlone(NewCharacter("Hunter", "Ada")); // who has her hood in the bag on purpose
        Step(100);
        Assert.False(Hint.GameObject.ActiveSelf);
        var cloak = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WoolCloak")]);
        Hero.IncreaseItems(cloak);
        StepUntil(() => Hint.GameObject.ActiveSelf, "nobody says what it's for", 20);
        Assert.Equal("Put on: Wool cloak", Hint.Children.Single(child => child.GameObject.Name == "Text").GameObject.Get<Label>()!.Text);
        Hero.DecreaseItems(cloak.dataId, 1);
        Hero.EquipItems.Add(cloak);
        Hero.IncreaseItems(CharacterItem.Create(cloak.GetItem()!));
        Step(20);
        Assert.False(Hint.GameObject.ActiveSelf);
    }

    private static Transform Hint => First<WearHint>().Transform.Children.Single(child => child.GameObject.Name == "Wear");
}
