using Brevant;
using Engine.Devices;
using Engine.Pictures;

namespace Screens;

public class UnseenFoeTests : ScreenTest
{
    [Fact]
    public void WhoAttacksFromBehindTheCameraIsPointedTo()
    {
        Enter();
        EndSafeAreas();
        var view = Camera.Main!.Transform;
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
        wolf.Get<MonsterActivityComponent>()!.Enabled = false; // or it may think better of it
        wolf.Teleport(view.Position - view.Forward * 2, Quaternion.Identity, true);
        Hero.IsImmune = true;
        wolf.SetTargetEntity(Hero);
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
        var archer = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("CampArcher"));
        archer.Get<MonsterActivityComponent>()!.Enabled = false;
        archer.Teleport(Hero.EntityTransform.Position - (view.Forward with { Y = 0 }).Normalized() * 15, Quaternion.Identity, true);
        Hero.IsImmune = true;
        archer.SetTargetEntity(Hero);
        StepUntil(() => Signs() == 1, "nothing points to the archer", 3);
        var moves = 0;
        StepUntil(
            () =>
            {
                Mouse.MoveTo(new Vector2(600 + moves++ % 9, 300)); // nobody is there whom he could point at
                return Signs() == 0 && Vector3.Dot(view.Forward, (archer.EntityTransform.Position - view.Position).Normalized()) > 0.7f;
            },
            "he isn't seen", 8);
    }

    private static int Signs() => Scenes.FindFirst<UnseenFoes>()!.Transform.Children.Count(sign => sign.GameObject.ActiveSelf);
}
