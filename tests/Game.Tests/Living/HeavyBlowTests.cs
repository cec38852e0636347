using Engine.Space;

namespace Living;

public class HeavyBlowTests : VillageTest
{
    private readonly StatusEffect offBalance = Make<StatusEffect>("Off balance");
    private readonly StatusEffect stun = Make<StatusEffect>("Stun");
    private readonly HeavyBlow blow = Make<HeavyBlow>("Crush");

    public enum Answer { Stay, StepOut, StunIt }

    [Theory]
    [InlineData(Answer.Stay, 970, false)]
    [InlineData(Answer.StepOut, 1000, true)]
    [InlineData(Answer.StunIt, 1000, false)]
    public void ItOnlyHitsWhoStaysInTheMark(Answer answer, int hpLeft, bool isOffBalance)
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        (ground.Centre, ground.Size) = (new Vector3(0, -0.5f, 0), new Vector3(80, 1, 80));
        offBalance.buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 1.5f } };
        offBalance.buff.increaseResistances = [new() { damageElement = Game.DefaultDamageElement, amount = new() { baseAmount = -0.5f } }];
        stun.buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 5 } };
        GameInstance.AddStatusEffects([offBalance, stun]);
        (blow.reach, blow.radius) = (new() { baseAmount = 2 }, new() { baseAmount = 1.5f });
        (blow.castDuration, blow.offBalance) = (new() { baseAmount = 1 }, offBalance);
        GameInstance.AddSkills([blow]);
        var kind = Make<MonsterCharacter>("Bear");
        kind.stats = Beast.stats;
        kind.skills = [new() { skill = blow, level = 1, useRate = 2 }];
        kind.damageAmount = new() { amount = new() { baseAmount = new(10, 10) } };
        kind.damageInfo = new() { damageType = DamageType.Melee, hitDistance = 2, hitFov = 90 };
        GameInstance.MonsterCharacters.Add(kind.DataId, kind);
        var bear = Enter<MonsterCharacterEntity>("Bear", new Vector3(0, 0, -1.5f), bear => bear.characterDatabase = kind, actsByItself: true);
        Step(2);
        Wolf.EntityTransform.Position = new Vector3(30, 0, 0);
        bear.SetAttackTarget(Ann);
        for (var i = 0; i < 100 && !bear.UseSkillComponent.IsUsingSkill; i++)
            Step();
        Assert.True(bear.UseSkillComponent.IsUsingSkill);

        if (answer == Answer.StepOut)
            Ann.EntityTransform.Position += new Vector3(2, 0, 0);
        else if (answer == Answer.StunIt)
            bear.ApplyBuff(stun.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        for (var i = 0; i < 60 && Ann.CurrentHp == 1000 && !IsOffBalance(); i++)
            Step();
        Assert.Equal((hpLeft, isOffBalance), (Ann.CurrentHp, IsOffBalance()));
        Step();
        Assert.Equal(isOffBalance ? 150 : 100, Hit(Ann, bear, 100));

        bool IsOffBalance() => bear.IndexOfBuff(BuffType.StatusEffect, offBalance.DataId) >= 0;
    }
}
