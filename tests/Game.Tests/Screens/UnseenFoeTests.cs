using Brevant;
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

        static int Signs() => Scenes.FindFirst<UnseenFoes>()!.Transform.Children.Count(sign => sign.GameObject.ActiveSelf);
    }
}
