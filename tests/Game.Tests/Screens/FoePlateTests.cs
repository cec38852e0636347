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
        Assert.Equal(wolf.MaxHp, wolf.CurrentHp);
        Assert.True(wolf.GameObject.GetInChildren<Brevant.LifeInFight>(true)!.Transform.Find("Life")!.GameObject.ActiveSelf);

        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.SetTargetEntity(null);
        StepUntil(() => !target.GameObject.ActiveInHierarchy, "he is still shown", 3);

        // A guest only sees that he has lost life.
        wolf.SetTargetEntity(Hero);
        Step(5);
        Assert.False(target.GameObject.ActiveInHierarchy);
        Hero.CurrentHp -= 5;
        StepUntil(() => target.GameObject.ActiveInHierarchy && target.Data == wolf, "nobody knows who has hurt him", 1);
    }
}
