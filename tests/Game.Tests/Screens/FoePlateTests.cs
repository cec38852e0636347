/*
 * Checks what the player sees of a foe: the target panel of the gameplay screen and the
 * LifeInFight plate that each wolf carries. Most tests switch off the wolves'
 * MonsterActivityComponent and set targets by hand, so that a fight begins and ends when the test
 * says so. They then step the game and compare which parts are active, where they lie on the
 * screen or which colour they have.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Screens;

public class FoePlateTests : ScreenTest
{
    [Fact]
    public void WhoStrikesFirstIsShownWithAllHisLifeUntilHeGivesUp()
    {
        Enter();
        EndSafeAreas();
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
        var target = ((UISceneGameplay)BaseUISceneGameplay.Singleton!).uiTargetCharacter!;
        Hero.Teleport(wolf.EntityTransform.Position + new Vector3(0, 0, 3), Quaternion.Identity, false);
        Step(5);
        wolf.SetAttackTarget(Hero);
        StepUntil(() => target.GameObject.ActiveInHierarchy && target.Data == wolf, "nobody knows who bites", 10);
        // Full life proves that the panel came with the wolf's attack and not with a blow from the
        // hero.
        Assert.Equal(wolf.MaxHp, wolf.CurrentHp);
        Assert.True(wolf.GameObject.GetInChildren<Brevant.LifeInFight>(true)!.Transform.Find("Life")!.GameObject.ActiveSelf);

        // This goes before the target is cleared, since a wolf that still acts could choose the
        // hero again and keep the panel open.
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.SetTargetEntity(null);
        StepUntil(() => !target.GameObject.ActiveInHierarchy, "he is still shown", 3);

        wolf.SetTargetEntity(Hero);
        StepUntil(() => target.GameObject.ActiveInHierarchy && target.Data == wolf, "nobody knows whom the attack is for", 1);

        // Left behind, he still has him in mind.
        var ahead = (Camera.Main!.Transform.Forward with { Y = 0 }).Normalized();
        wolf.Teleport(Hero.EntityTransform.Position - ahead * 20, Quaternion.Identity, false);
        wolf.SetTargetEntity(Hero);
        StepUntil(() => !target.GameObject.ActiveInHierarchy, "his life is shown, but nobody sees him", 3);
        // The wolf still has his target, so the panel went because he is out of sight and not
        // because the fight ended.
        Assert.Same(Hero, wolf.GetTargetEntity());
    }

    [Fact]
    public void WhoeverIsChosenIsShownUntilSomeSecondsAfterHisFight()
    {
        Enter();
        EndSafeAreas();
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        var target = ((UISceneGameplay)BaseUISceneGameplay.Singleton!).uiTargetCharacter!;
        wolf.Teleport(Hero.EntityTransform.Position + new Vector3(0, 0, 5), Quaternion.Identity, false);
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(wolf, TargetActionType.Attack, true);
        // A long wait without a fight shows that the choice alone keeps the panel and that no
        // countdown runs yet.
        Step(200);
        Assert.True(target.GameObject.ActiveInHierarchy); // nobody has fought yet
        Assert.True(wolf.GameObject.GetInChildren<Brevant.LifeInFight>(true)!.Transform.Find("Name/Level")!.GameObject.ActiveSelf);
        wolf.SetTargetEntity(Hero);
        Step(10);
        // The end of this short fight starts the delay: after 60 steps the panel must still be
        // there, and soon after that it must go.
        wolf.SetTargetEntity(null);
        Step(60);
        Assert.True(target.GameObject.ActiveInHierarchy);
        StepUntil(() => !target.GameObject.ActiveInHierarchy, "he is still shown", 4);
        wolf.SetTargetEntity(Hero);
        StepUntil(() => target.GameObject.ActiveInHierarchy, "nobody sees that he comes back", 1);
    }

    [Fact]
    public void OfTwoThatLookAlikeTheOneAtTheTopOfTheScreenIsMarked()
    {
        Enter();
        EndSafeAreas();
        var wolves = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => monster.Name.Contains("Wolf")).Take(2).ToArray();
        Hero.Teleport(wolves[0].EntityTransform.Position, Quaternion.Identity, false);
        foreach (var (i, wolf) in wolves.Index())
        {
            wolf.Get<MonsterActivityComponent>()!.Enabled = false;
            // The offsets are -2 for the first and 2 for the second, so the wolves stand four
            // units apart, side by side and equally far along Z.
            wolf.Teleport(Hero.EntityTransform.Position + new Vector3(i * 4 - 2, 0, 2), Quaternion.Identity, false);
        }
        foreach (var wolf in wolves)
        {
            ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(wolf);
            Step(5);
            // Comparing the whole list proves two things at once: the chosen wolf has the mark,
            // and in the second round the first wolf has lost it.
            Assert.Equal([wolf], wolves.Where(other => other.GameObject.GetInChildren<Brevant.LifeInFight>(true)!.Transform.Find("Name/Chosen")!.GameObject.ActiveSelf));
        }
    }

    [Fact]
    public void ThingsHaveTheColourOfTheirRarityAndPlayersNoneThatTheyWroteIntoTheirNames()
    {
        Enter();
        var screen = (UISceneGameplay)BaseUISceneGameplay.Singleton!;
        var crown = GameInstance.Items[BaseGameData.MakeDataId("StageCrown")];
        screen.SetTargetEntity(ItemDropEntity.Drop(Hero, RewardGivenType.KillMonster, CharacterItem.Create(crown), []));
        // Rarity counts from one and the colours from zero, so rarity 1 takes entry 0.
        Assert.Equal(Colour.Parse("#" + crown.RarityColor[crown.Rarity - 1]), screen.uiTargetItemDrop!.uiTextTitle!.Get<Label>()!.FirstColour);

        Hero.CharacterName = "<color=red>Ada</color>";
        screen.SetTargetEntity(Hero);
        var name = screen.uiTargetCharacter!.uiTextTitle!.Get<Label>()!;
        // FirstColour would differ from the label's own colour if the tag in the name were obeyed.
        Assert.Equal(name.Colour, name.FirstColour);
    }

    [Fact]
    public void OfTwoWhoStandOneBehindTheOtherTheFartherHasHisLifeAboveTheNearer()
    {
        Enter();
        EndSafeAreas();
        var wolves = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => monster.Name.Contains("Wolf")).Take(2).ToArray();
        var ahead = (Camera.Main!.Transform.Forward with { Y = 0 }).Normalized();
        foreach (var (i, wolf) in wolves.Index())
        {
            wolf.Get<MonsterActivityComponent>()!.Enabled = false;
            // The first stands 4 units ahead and the second 5, so from the camera their bars would
            // fall close together.
            wolf.Teleport(Hero.EntityTransform.Position + ahead * (4 + i), Quaternion.Identity, false);
            wolf.SetTargetEntity(Hero);
        }
        Step(40);
        var bars = Array.ConvertAll(wolves, wolf => Place((RectTransform)wolf.GameObject.GetInChildren<Brevant.LifeInFight>(true)!.Transform.Find("Life")!));
        // Even the lower edge of the farther bar must clear the upper edge of the nearer one, so
        // touching counts as failure too.
        Assert.True(bars[1].Low > bars[0].High, $"{bars[0]} lies over {bars[1]}");

        // Gives the screen heights of two opposite corners of the bar. The comparison above relies
        // on screen Y growing upwards.
        static (float Low, float High) Place(RectTransform bar)
        {
            var corners = new Vector3[4];
            bar.GetCorners(corners);
            return (Camera.Main!.WorldToScreen(corners[0]).Y, Camera.Main!.WorldToScreen(corners[2]).Y);
        }
    }
}
