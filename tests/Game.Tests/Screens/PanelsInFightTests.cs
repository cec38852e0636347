/*
 * Tests how a fight affects open panels and the quest list, with one wolf whose moves the tests
 * control. Each test enters the world, ends the safe areas and switches off the monsters' own
 * activity, so that no beast starts a fight by itself. The first test lets the wolf bite at chosen
 * moments and asks whether a panel is still open. The second sets the wolf on the hero and clicks
 * where the quest list stood.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;

namespace Screens;

public class PanelsInFightTests : ScreenTest
{
    /// <summary>But not what he opens in the middle of one, until the next. What takes his keys never lasts longer than to a blow.</summary>
    [Theory]
    [InlineData(Key.I)]
    [InlineData(Key.M)]
    [InlineData(Key.Escape, true)]
    public void TheFirstBlowOfAFightEndsWhatThePlayerLooksAt(Key key, bool takesKeys = false)
    {
        Enter();
        EndSafeAreas();
        foreach (var beast in Scenes.FindAll<BaseMonsterCharacterEntity>())
            beast.Get<MonsterActivityComponent>()!.Enabled = false;
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
        // The wolf stands in reach before the panel opens, yet the panel stays open until the
        // bite: nearness alone closes nothing.
        Meet();
        Press(key);
        Step(10);
        Assert.False(PanelAccess.IsNoneOpen);
        Bite();
        Assert.True(PanelAccess.IsNoneOpen);
        Press(key);
        Step(10);
        Bite();
        Assert.Equal(takesKeys, PanelAccess.IsNoneOpen);
        if (takesKeys)
            return;
        wolf.SetTargetEntity(null);
        wolf.Teleport(Hero.EntityTransform.Position + new Vector3(90, 0, 0), Quaternion.Identity, true); // else the hero fights on
        Step(150);
        // The panel opened during the fight outlasts it; only the first blow of the next fight
        // closes it.
        Assert.False(PanelAccess.IsNoneOpen);
        Meet();
        Bite();
        Assert.True(PanelAccess.IsNoneOpen);

        void Meet() => wolf.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 1.4f, Quaternion.Identity, true);

        void Bite()
        {
            wolf.SetTargetEntity(Hero);
            // The assignment also yields its value, so life is the hero's full health, and any
            // loss below it counts as a bite.
            var (life, isLeftHand) = (Hero.CurrentHp = Hero.MaxHp, false);
            // An attack may miss or come too early, so the wolf turns to the hero and attacks anew
            // until health is lost.
            StepUntil(() =>
            {
                wolf.SetLookRotation(Angles.LookRotation(Hero.EntityTransform.Position - wolf.EntityTransform.Position));
                wolf.Attack(ref isLeftHand);
                wolf.CurrentHp = wolf.MaxHp; // he strikes back
                return Hero.CurrentHp < life;
            }, "it doesn't bite");
            Step(3);
        }
    }

    /// <summary>His quests stood there a moment ago. Beside them he steps aside as always.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void AClickWhereTheQuestsStoodIsNoStep(bool isOnThem, bool isSomebodyThere)
    {
        Enter();
        EndSafeAreas();
        Hero.Quests.Add(CharacterQuest.Create(GameInstance.Quests[BaseGameData.MakeDataId("HandsThatCook")]));
        Scenes.FindFirst<FollowCameraControls>()!.xRotation = 70;
        Step(30);
        var quests = First<QuestListPanel>();
        // Must be visible first, or the 0 expected during the fight would prove nothing.
        Assert.True(quests.Get<WidgetGroup>()!.Opacity > 0);
        foreach (var beast in Scenes.FindAll<BaseMonsterCharacterEntity>())
            beast.Get<MonsterActivityComponent>()!.Enabled = false;
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
        wolf.Teleport(Hero.EntityTransform.Position - Hero.EntityTransform.Forward * 3, Quaternion.Identity, true);
        wolf.SetTargetEntity(Hero);
        Step(10);
        Assert.Equal(0, quests.Get<WidgetGroup>()!.Opacity);
        // Both are kept from before the click: the place of the hidden list, and the spot from
        // which the hero's steps are measured.
        var (place, stand) = (((RectTransform)quests.Transform).WorldRect, Hero.EntityTransform.Position);
        Mouse.MoveTo(new Vector2(isOnThem ? place.Centre.X : place.X - 60, place.Centre.Y));
        if (isSomebodyThere)
        {
            // Puts somebody exactly where the ray through the pointer meets the ground, so that
            // the click would reach him if the hidden list let it through.
            Camera.Main!.ScreenToRay(Mouse.Position, out var eye, out var way);
            Assert.True(Physics.Raycast(eye, way, 60, out var ground, Physics.DefaultLayers, Triggers.Ignore));
            Scenes.FindAll<NpcEntity>().First().Transform.Position = ground.Point;
            Step(2);
        }
        Mouse.Set(MouseButton.Left, true);
        Step(2);
        Mouse.Set(MouseButton.Left, false);
        Step(30);
        // Less than 0.2 counts as standing still. On the list's place the hero must stay; beside
        // it he must have moved.
        Assert.Equal(isOnThem, Vector3.Distance(Hero.EntityTransform.Position, stand) < 0.2f);
        wolf.SetTargetEntity(null);
        Step(30, 1 / 60.0);
        // The next wolf may come: until then nothing takes the click that is meant for it.
        Assert.Equal(!isOnThem, quests.Get<WidgetGroup>()!.Opacity > 0);
        // Moving the pointer off the place is enough to bring the list back within two steps.
        Mouse.MoveTo(new Vector2(place.X - 60, place.Centre.Y));
        Step(2, 1 / 60.0);
        Assert.True(quests.Get<WidgetGroup>()!.Opacity > 0);
    }
}
