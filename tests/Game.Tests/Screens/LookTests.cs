/*
 * Checks what a player sees of a character: the chosen picture and title, and hair under headgear.
 * The first test clicks through the character panel and compares the ids stored on Hero with what
 * the icon shows. The second sets the equipment directly and looks at the models in use among the
 * hero's children.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;

namespace Screens;

public class LookTests : ScreenTest
{
    [Fact]
    public void PictureAndTitleAreChosenBesideTheOwnName()
    {
        Enter();
        Press(Key.P);
        Step(10);
        // Of the icons on the panel, the own one is told apart by being a button.
        var face = First<UIPlayerIcon>(icon => icon.Get<Button>() is not null);
        Assert.Equal(0, face.imageIcon!.Opacity); // nobody's head stands there until his own is known
        Click(face);
        Step(5);
        var hammer = First<UIPlayerIcon>(icon => icon.Data?.Id == "Smith");
        Click(hammer);
        Click("Good cook");
        Step(5);
        Assert.Equal(("Smith", "GoodCook"), (GameInstance.PlayerIcons[Hero.IconDataId].Id, GameInstance.PlayerTitles[Hero.TitleDataId].Id));
        // The icon clicked at the start has to follow the choice without the panel being opened
        // again, and its opacity goes from 0 to 1.
        Assert.Equal(("Smith", 1f), (face.Data?.Id, face.imageIcon.Opacity));
    }

    [Theory]
    [InlineData("StageCrown", true)]
    [InlineData("IronHelmet", false)]
    public void ACrownLeavesHairAsItIsAndAHelmetHidesIt(string worn, bool isHairSeen)
    {
        Enter();
        Hero.EquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(worn)])];
        Step(5);
        var seen = Hero.GameObject.GetAllInChildren<ModelView>().Select(view => view.Model);
        Assert.Equal(isHairSeen, seen.Contains(Assets.Load<Model>("Models/HairShortPale")));
        // Hair and crown are expected together or not at all: the crown case needs both models,
        // and the helmet case neither.
        Assert.Equal(isHairSeen, seen.Contains(Assets.Load<Model>("Models/PlainStageCrown")));
    }
}
