/*
 * Tests how the player learns of foes he doesn't see: signs that point to them, a label that names
 * striker and blow, and the death popup with the worst blow. SendHunter places a monster whose own
 * activity is off, sets it on the hero and makes him immune. Tests that need real wounds lift the
 * immunity, which has to happen after SendHunter.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;

namespace Screens;

public class UnseenFoeTests : ScreenTest
{
    [Fact]
    public void WhoAttacksFromBehindTheCameraIsPointedTo()
    {
        Enter();
        EndSafeAreas();
        var view = Camera.Main!.Transform;
        // Measured from the camera and not from the hero, so the wolf is surely behind the view.
        var wolf = SendHunter("Wolf", view.Position - view.Forward * 2);
        StepUntil(() => Signs() == 1, "nothing points to the wolf", 3);
        wolf.CurrentHp = 0;
        wolf.Killed(Hero.GetInfo());
        StepUntil(() => Signs() == 0, "something points to the dead", 3);
    }

    [Fact]
    public void WhoShootsFromBehindTheCameraIsPointedToAndThenSeen()
    {
        Enter();
        EndSafeAreas();
        var view = Camera.Main!.Transform;
        // The camera's tilt is taken out before normalizing, so the archer stands a full 15 away
        // along the ground.
        var archer = SendHunter("CampArcher", Hero.EntityTransform.Position - (view.Forward with { Y = 0 }).Normalized() * 15);
        StepUntil(() => Signs() == 1, "nothing points to the archer", 3);
        var moves = 0;
        StepUntil(
            () =>
            {
                // The mouse moves in each round, with x running from 600 to 608 and round again.
                Mouse.MoveTo(new Vector2(600 + moves++ % 9, 300)); // nobody is there whom he could point at
                // The sign may go only when the archer is in view: 0.7 is the cosine of about 45
                // degrees from the middle. The test doesn't turn the camera itself.
                return Signs() == 0 && Vector3.Dot(view.Forward, (archer.EntityTransform.Position - view.Position).Normalized()) > 0.7f;
            },
            "he isn't seen", 8);
    }

    // However fast it strikes, and however far above him it is.
    [Fact]
    public void WhoIsStruckFromBehindHasTimeAndLearnsByWhom()
    {
        Enter();
        EndSafeAreas();
        var wolf = SendHunter("Wolf", Hero.EntityTransform.Position - (Camera.Main!.Transform.Forward with { Y = 0 }).Normalized() * 2);
        (wolf.Level, Hero.IsImmune) = (9, false);
        // Has to follow the new level, so that the stats are worked out for it.
        wolf.InitStats();
        wolf.ApplyBuff(BaseGameData.MakeDataId("PackHowl"), BuffType.SkillBuff, 1, wolf.GetInfo(), null);
        Step(5);
        var began = Time.Now;
        Bite();
        // Counts from the first try to the wound, so it holds the warning the player gets even
        // from a wolf quickened by the howl.
        Assert.InRange(Time.Now - began, 0.85, 1.2);
        Assert.InRange((Hero.MaxHp - Hero.CurrentHp) / (float)Hero.MaxHp, 0.28f, 0.61f); // his shield may take half of it
        StepUntil(() => Scenes.FindFirst<StruckFrom>()!.GetInChildren<Label>() is { Text: "Wolf: Bite" }, "nobody says who it was", 1);

        StepUntil(() => !wolf.UseSkillComponent.IsUsingSkill, "it never ends", 3);
        Hero.NonEquipItems.Clear(); // he would drink
        // An eighth is 12.5% of his health, less than the 28% a bite takes at the least, so the
        // next one kills.
        Hero.CurrentHp = Hero.MaxHp / 8;
        // Clears what the first bite left behind, or the skill might not be ready again.
        wolf.SkillUsages.Clear();
        Bite();
        StepUntil(() => Scenes.FindFirst<DeadDialogPopup>()?.killer is { Text: var text } && text.Contains("Wolf") && text.Contains("Worst blow: Bite -"), "the dead don't know why", 8);

        void Bite()
        {
            var (skill, health) = ((HeavyBlow)GameInstance.Skills[BaseGameData.MakeDataId("WolfBite")], Hero.CurrentHp);
            // Tried again on each step until the skill is accepted; only then does the next wait
            // watch for the loss of health.
            StepUntil(() => wolf.UseSkill(skill.DataId, false, Hero.ObjectId, skill.Aim(wolf, Hero.EntityTransform.Position)), "it doesn't bite", 3);
            StepUntil(() => Hero.CurrentHp < health, "it doesn't hurt", 3);
        }
    }

    [Fact]
    public void WhoStrikesBeforeHisEyesIsntPointedTo()
    {
        Enter();
        EndSafeAreas();
        // To the right of the hero as the camera sees him, hence within the picture.
        var wolf = SendHunter("Wolf", Hero.EntityTransform.Position + Camera.Main!.Transform.Right * 1.7f);
        (wolf.Level, Hero.IsImmune) = (1, false);
        wolf.InitStats();
        wolf.SetLookRotation(Angles.LookRotation(Hero.EntityTransform.Position - wolf.EntityTransform.Position));
        Step(10);
        var isLeftHand = false;
        // Starts an attack whenever none is running and ends once the blow noted on the hero is
        // the wolf's. Without that, the missing label below would prove nothing.
        StepUntil(() => wolf.AttackComponent.IsAttacking || wolf.Attack(ref isLeftHand) ? Hero.SeenBlow.Striker == wolf : false, "it doesn't hurt");
        Step(2);
        Assert.Null(Scenes.FindFirst<StruckFrom>()!.GetInChildren<Label>());
    }

    private static BaseMonsterCharacterEntity SendHunter(string name, Vector3 place)
    {
        var hunter = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains(name));
        hunter.Get<MonsterActivityComponent>()!.Enabled = false; // or it may think better of it
        hunter.Teleport(place, Quaternion.Identity, true);
        // Keeps him alive while the hunter comes; a test that waits for a wound would otherwise
        // wait in vain.
        Hero.IsImmune = true;
        hunter.SetTargetEntity(Hero);
        return hunter;
    }

    /// <summary>
    /// Counts the active children alone, since hidden signs may stay in place.
    /// </summary>
    private static int Signs() => Scenes.FindFirst<UnseenFoes>()!.Transform.Children.Count(sign => sign.GameObject.ActiveSelf);
}
