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
        var archer = SendHunter("CampArcher", Hero.EntityTransform.Position - (view.Forward with { Y = 0 }).Normalized() * 15);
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

    private static BaseMonsterCharacterEntity SendHunter(string name, Vector3 place)
    {
        var hunter = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains(name));
        hunter.Get<MonsterActivityComponent>()!.Enabled = false; // or it may think better of it
        hunter.Teleport(place, Quaternion.Identity, true);
        Hero.IsImmune = true;
        hunter.SetTargetEntity(Hero);
        return hunter;
    }

    private static int Signs() => Scenes.FindFirst<UnseenFoes>()!.Transform.Children.Count(sign => sign.GameObject.ActiveSelf);
}
